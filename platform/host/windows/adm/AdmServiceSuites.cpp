/*
 * Fills the tables of the event, alert, picture and drawing suites, pairing each slot with a small
 * function and a name. The functions test their pointers, answer with an error code and write
 * results through the caller's pointer. Icons, images and button texts are kept in the dialog
 * manager, while drawing calls append steps to the display list of a drawer. A drawer begun on an
 * image writes into that image's own drawing, which drawImage later copies into another drawer's
 * list.
 */
#include "platform/host/windows/TextLines.h"
#include "platform/host/windows/adm/AdmCalls.h"
#include "platform/interface/system/Application.h"

#include <filesystem>
#include <limits>

namespace platform::host {

namespace {

// Events

template <class Result>
Error answerWith(Result* to, Result value) {
    // The value is already worked out when this test runs, so a function with side effects has to
    // test its result pointer before it calls this.
    if (!to) return error::badArgument;
    *to = value;
    return error::none;
}

Error isType(AdmNotifier& notifier, const char* type, AIBoolean* answer) {
    return type ? answerWith<AIBoolean>(answer, notifier.type == type) : error::badArgument;
}

// Halves round away from zero, so 10.5 becomes 11 and -10.5 becomes -11.
ADMPoint pointOf(AdmTracker& tracker) { return {int(std::lround(tracker.point.x)), int(std::lround(tracker.point.y))}; }

/// Shift-Tab is Tab with Shift.
char16_t characterOf(AdmTracker& tracker) {
    // The Shift itself is reported by modifiersOf. Only the first unit of the text is handed out,
    // and an empty text gives the terminating zero.
    return tracker.key.characters == "\x19" ? u'\t' : toUnits(tracker.key.characters)[0];
}

// Each flag is translated by itself and the results are joined, so Shift with Command gives
// kADMShift | kADMCommand.
std::uint32_t modifiersOf(AdmTracker& tracker) {
    const auto bit = [&tracker](EventFlag flag, std::uint32_t modifier) {
        return tracker.key.flags & flag ? modifier : 0;
    };
    return bit(kShiftFlag, kADMShift) | bit(kOptionFlag, kADMOption) | bit(kCommandFlag, kADMCommand) |
           bit(kControlFlag, kADMControl);
}

Error testAction(AdmTracker& tracker, ADMAction action, AIBoolean* answer) {
    return answerWith<AIBoolean>(answer, tracker.action == action);
}

// The wrapper follows the shape of what it wraps: Get serves a field, Read a function that returns
// a value, Ask one that may take further arguments after the object, and Tell one that has no
// object.
void bindEvents() {
    SuiteBinding<ADMNotifierSuite> notifiers;
    notifiers.bind<&ADMNotifierSuite::isType, Ask<AdmNotifier, isType>{}>("isType");

    using Suite = ADMTrackerSuite;
    SuiteBinding<Suite> suite;
    suite.bind<&Suite::action, Get<&AdmTracker::action>{}>("action");
    suite.bind<&Suite::point, Read<AdmTracker, pointOf>{}>("point");
    suite.bind<&Suite::character, Read<AdmTracker, characterOf>{}>("character");
    suite.bind<&Suite::modifiers, Read<AdmTracker, modifiersOf>{}>("modifiers");
    suite.bind<&Suite::testAction, Ask<AdmTracker, testAction>{}>("testAction");
    suite.bind<&Suite::keyboardState, Tell<keyboardState>{}>("keyboardState");
}

// Alerts

Error alert(const char* kind, const char16_t* text) {
    // The test has to come before toBytes, which reads the text.
    if (!text) return error::badArgument;
    host().dialogs().alert(kind, toBytes(text));
    return error::none;
}

Error messageAlert(const char16_t* text) { return alert("message", text); }
Error errorAlert(const char16_t* text) { return alert("error", text); }
// Null is tested here because the conversion comes before the test in alert. The converted text
// lives until the whole expression ends, so the pointer stays valid during errorAlert.
Error plainErrorAlert(const char* text) { return text ? errorAlert(toUnits(text).c_str()) : error::badArgument; }

Error soundBeep() {
    beep();
    return error::none;
}

Error setButtonTexts(const char16_t* cancelPosition, const char16_t* third, const char16_t* byDefault) {
    if (!cancelPosition || !third || !byDefault) return error::badArgument;
    // The parameters arrive as cancel, third, default, but the array is indexed by answer, so they
    // are stored as default, cancel, third. The strings are copies that wait for the next
    // question, and an empty one leaves out its button.
    dialogManager().buttonTexts = {cancelPosition, byDefault, third};
    return error::none;
}

template <bool ThreeButtons>
Error question(const char16_t* text, ADMAnswer* answer) {
    // The answer pointer is tested here although answerWith tests it too, because askQuestion runs
    // first and the user would otherwise answer a question whose result cannot be delivered.
    return text && answer ? answerWith(answer, askQuestion(text, ThreeButtons)) : error::badArgument;
}

// The point must be given but does not affect the result, which is a rectangle at the origin with
// the size of the main screen.
Error screenRectangle(const ADMPoint* point, ADMRect* screen) {
    return point ? answerWith(screen, toADM({{}, mainScreenSize()})) : error::badArgument;
}

void bindAlerts() {
    using Suite = ADMBasicSuite;
    SuiteBinding<Suite> suite;
    suite.bind<&Suite::messageAlert, messageAlert>("messageAlert");
    suite.bind<&Suite::errorAlert, errorAlert>("errorAlert");
    suite.bind<&Suite::plainErrorAlert, plainErrorAlert>("plainErrorAlert");
    suite.bind<&Suite::beep, soundBeep>("beep");
    suite.bind<&Suite::setButtonTexts, setButtonTexts>("setButtonTexts");
    suite.bind<&Suite::questionAlert, question<true>>("questionAlert");
    suite.bind<&Suite::yesNoAlert, question<false>>("yesNoAlert");
    suite.bind<&Suite::screenRectangle, screenRectangle>("screenRectangle");

    SuiteBinding<ADMBasicSuite2> old;
    old.bind<&ADMBasicSuite2::plainErrorAlert, plainErrorAlert>("plainErrorAlert");
}

// Icons and images

Error iconFromResource(Plugin& plugin, const char*, std::int16_t resource, std::int32_t, ADMIconRef* handle) {
    // The handle is set to null before the search, so a caller can tell a missing picture from a
    // found one although both return no error. Number 128 is looked for as PNGI/128.png under the
    // plug-in's path.
    if (!handle) return error::badArgument;
    *handle = nullptr;
    host().expectPicture(resource);
    if (!std::filesystem::exists(plugin.file.path + "/PNGI/" + std::to_string(resource) + ".png")) return error::none;
    // The list never moves its elements, so the address of an icon stays the same while others
    // come and go; destroy relies on this.
    AdmIcon& icon = dialogManager().icons.emplace_back();
    icon.resource = resource;
    *handle = icon.handle();
    return error::none;
}

// Objects are matched by address, so two icons with the same number stay distinct. The reference
// that was passed in is dead after the call.
template <auto All, class Object>
void destroy(Object& object) {
    (dialogManager().*All).remove_if([&object](const Object& candidate) { return &candidate == &object; });
}

Error createImage(std::int32_t width, std::int32_t height, std::int32_t, ADMImageRef* handle) {
    if (!handle) return error::badArgument;
    // Both sides must lie between 1 and 9999: 9999 by 1 is accepted, while 0 by 10 and 10000 by 10
    // give a null handle without an error. The size is only tested, not stored.
    const bool possible = std::min(width, height) > 0 && std::max(width, height) <= 9999;
    *handle = possible ? dialogManager().images.emplace_back().handle() : nullptr;
    return error::none;
}

// A second call replaces the drawer of the first. The steps belong to the image, not to the
// drawer.
ADMDrawerRef beginDrawer(AdmImage& image) { return image.drawer.emplace(image.drawing).handle(); }

void bindPictures() {
    SuiteBinding<ADMIconSuite> icons;
    icons.bind<&ADMIconSuite::fromResource, ByPlugin<iconFromResource>{}>("fromResource");
    icons.bind<&ADMIconSuite::number, Get<&AdmIcon::resource>{}>("number");
    icons.bind<&ADMIconSuite::destroy, Ask<AdmIcon, destroy<&DialogManager::icons, AdmIcon>>{}>("destroy");

    SuiteBinding<ADMImageSuite> images;
    images.bind<&ADMImageSuite::create, createImage>("create");
    images.bind<&ADMImageSuite::beginDrawer, Read<AdmImage, beginDrawer>{}>("beginDrawer");
    // Only the drawer goes; the drawing stays in the image for drawImage to copy.
    images.bind<&ADMImageSuite::endDrawer, Ask<AdmImage, [](AdmImage& image) { image.drawer.reset(); }>{}>("endDrawer");
    images.bind<&ADMImageSuite::destroy, Ask<AdmImage, destroy<&DialogManager::images, AdmImage>>{}>("destroy");
}

// Drawing

constexpr SystemFont measuringFont{13};

// Dividing by 65535.0 maps the whole 16-bit range to 0 through 1: 65535 gives 1.0 and 13107 gives
// 0.2.
void setColour(AdmDrawer& drawer, const AIRGBColor& colour) {
    drawer.list.pen.colour = {colour.red / 65535.0, colour.green / 65535.0, colour.blue / 65535.0};
}

void setStandardColour(AdmDrawer& drawer, ADMStandardColour) { drawer.list.pen.colour = SystemColour::black(); }

Error line(AdmDrawer& drawer, const ADMPoint* from, const ADMPoint* to) {
    if (!from || !to) return error::badArgument;
    drawer.list.add({.kind = DrawingStep::line, .points = {fromADM(*from), fromADM(*to)}});
    return error::none;
}

template <DrawingStep::Kind Kind>
void rectangle(AdmDrawer& drawer, const ADMRect& rect) {
    drawer.list.add({Kind, fromADM(rect)});
}

template <DrawingStep::Kind Kind>
Error polygon(AdmDrawer& drawer, const ADMPoint* corners, std::int32_t count) {
    // The array must really hold count corners, which cannot be tested here. The corners are
    // copied, so the caller may release the array after the call.
    if (!corners || count < 1) return error::badArgument;
    DrawingStep step{Kind};
    for (std::int32_t i = 0; i < count; ++i) step.points.push_back(fromADM(corners[i]));
    drawer.list.add(std::move(step));
    return error::none;
}

Error drawImage(AdmDrawer& drawer, ADMImageRef handle, const ADMPoint* topLeft) {
    AdmImage* image = nullptr;
    if (const Error refused = AdmImage::find(handle, image)) return refused;
    // An image cannot be drawn into itself, because the loop below would append to the list it is
    // walking through.
    if (!topLeft || &image->drawing == &drawer.list) return error::badArgument;
    const CGPoint shift = fromADM(*topLeft);
    // Each step is copied before it is moved, so the image keeps its own coordinates and can be
    // drawn again elsewhere. With a shift of (10, 5) a point at (1, 2) lands at (11, 7).
    for (DrawingStep step : image->drawing.steps) {
        step.rect = moved(step.rect, shift);
        for (CGPoint& point : step.points) point = {point.x + shift.x, point.y + shift.y};
        drawer.list.steps.push_back(std::move(step));
    }
    return error::none;
}

Error textWidth(AdmDrawer&, const char16_t* text, std::int32_t* width) {
    if (!text) return error::badArgument;
    // The largest possible line width keeps the text from being wrapped. The result is rounded up,
    // so 41.2 becomes 42 and the text fits the reported width.
    const TextLines lines(text, measuringFont, std::numeric_limits<double>::max());
    return answerWith(width, std::int32_t(std::ceil(lines.size().width)));
}

Error textHeight(AdmDrawer&, const char16_t* text, std::int32_t width, std::int16_t* height) {
    if (!text) return error::badArgument;
    // The height is limited before the cast because a larger value would not fit the 16-bit
    // result: 40000 is reported as 32767.
    return answerWith(height, std::int16_t(std::min(TextLines(text, measuringFont, width).size().height, 32767.0)));
}

// Take serves the functions that want a reference to their argument, Ask those that take values or
// test their pointers themselves.
void bindDrawers() {
    using Suite = ADMDrawerSuite;
    using D = AdmDrawer;
    SuiteBinding<Suite> suite;
    suite.bind<&Suite::setColour, Take<D, setColour>{}>("setColour");
    suite.bind<&Suite::setStandardColour, Ask<D, setStandardColour>{}>("setStandardColour");
    suite.bind<&Suite::line, Ask<D, line>{}>("line");
    suite.bind<&Suite::rectangle, Take<D, rectangle<DrawingStep::frame>>{}>("rectangle");
    suite.bind<&Suite::fillRectangle, Take<D, rectangle<DrawingStep::filledRect>>{}>("fillRectangle");
    suite.bind<&Suite::polygon, Ask<D, polygon<DrawingStep::polygon>>{}>("polygon");
    suite.bind<&Suite::fillPolygon, Ask<D, polygon<DrawingStep::filledPolygon>>{}>("fillPolygon");
    // This removes the steps but leaves the pen, so a colour set earlier still applies.
    suite.bind<&Suite::clear, Ask<D, [](D& drawer) { drawer.list.steps.clear(); }>{}>("clear");
    suite.bind<&Suite::image, Ask<D, drawImage>{}>("image");
    suite.bind<&Suite::setFont, Accept<D>{}>("setFont");
    suite.bind<&Suite::textWidth, Ask<D, textWidth>{}>("textWidth");
    suite.bind<&Suite::textHeight, Ask<D, textHeight>{}>("textHeight");
}

}  // namespace

void bindAdmServiceSuites() {
    bindEvents();
    bindAlerts();
    bindPictures();
    bindDrawers();
}

}  // namespace platform::host
