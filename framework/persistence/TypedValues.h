#pragma once

#include "foundation/containers/Vector.h"
#include "framework/persistence/values/PersistentArtColor.h"
#include "framework/persistence/values/PersistentArtboardPoint.h"
#include "framework/persistence/values/PersistentArtboardRect.h"
#include "framework/persistence/values/PersistentBool.h"
#include "framework/persistence/values/PersistentColor.h"
#include "framework/persistence/values/PersistentFont.h"
#include "framework/persistence/values/PersistentMatrix.h"
#include "framework/persistence/values/PersistentNumber.h"
#include "framework/persistence/values/PersistentPoint.h"
#include "framework/persistence/values/PersistentRect.h"
#include "framework/persistence/values/PersistentSize.h"
#include "framework/persistence/values/PersistentString.h"

namespace kel::plugin {

class PersistentArray;
class PersistentDictionary;

/// The values that a new container is filled with; a null list leaves it empty. The caller keeps ownership of them.
using PersistentItems = utils::Vector<PersistentData*>;

}  // namespace kel::plugin

// The typed operations of a container, named after what it holds: `getBoolMember`, `getBoolElement`, `getBoolPref`. A
// getter answers null for a value of another kind. A get-or-create makes such a value from the default, stores it if
// its place is free, and answers it in any case. `Self` offers get<Value>(place) and getOrCreate<Value>(place,
// default...).
// clang-format off
#define KEL_TYPED_VALUES(Class, Ending, Place)                                                                         \
    template <class Self>                                                                                              \
    class Class {                                                                                                      \
    public:                                                                                                            \
        KEL_GET(Array, PersistentArray, Ending, Place)                                                                 \
        KEL_GET(ArtboardPoint, PersistentArtboardPoint, Ending, Place)                                                 \
        KEL_GET(ArtboardRect, PersistentArtboardRect, Ending, Place)                                                   \
        KEL_GET(ArtColor, PersistentArtColor, Ending, Place)                                                           \
        KEL_GET(Bool, PersistentBool, Ending, Place)                                                                   \
        KEL_GET(Color, PersistentColor, Ending, Place)                                                                 \
        KEL_GET(Dict, PersistentDictionary, Ending, Place)                                                             \
        KEL_GET(Font, PersistentFont, Ending, Place)                                                                   \
        KEL_GET(Matrix, PersistentMatrix, Ending, Place)                                                               \
        KEL_GET(Number, PersistentNumber, Ending, Place)                                                               \
        KEL_GET(Point, PersistentPoint, Ending, Place)                                                                 \
        KEL_GET(Rect, PersistentRect, Ending, Place)                                                                   \
        KEL_GET(Size, PersistentSize, Ending, Place)                                                                   \
        KEL_GET(String, PersistentString, Ending, Place)                                                               \
                                                                                                                       \
        KEL_CREATE(Array, PersistentArray, Ending, Place, const PersistentItems*)                                      \
        KEL_CREATE(ArtboardPoint, PersistentArtboardPoint, Ending, Place, const ArtboardPoint&)                        \
        KEL_CREATE(ArtboardRect, PersistentArtboardRect, Ending, Place, const ArtboardRect&)                           \
        KEL_CREATE(ArtColor, PersistentArtColor, Ending, Place, const ArtColor&)                                       \
        KEL_CREATE(Bool, PersistentBool, Ending, Place, bool)                                                          \
        KEL_CREATE(Color, PersistentColor, Ending, Place, const Color&)                                                \
        KEL_CREATE(Dict, PersistentDictionary, Ending, Place, const PersistentItems*)                                  \
        KEL_CREATE(Matrix, PersistentMatrix, Ending, Place, const TransformMatrix&)                                    \
        KEL_CREATE(Int, PersistentNumber, Ending, Place, long long)                                                    \
        KEL_CREATE(Double, PersistentNumber, Ending, Place, double)                                                    \
        KEL_CREATE(Point, PersistentPoint, Ending, Place, const Point&)                                                \
        KEL_CREATE(Rect, PersistentRect, Ending, Place, const Rect&)                                                   \
        KEL_CREATE(Size, PersistentSize, Ending, Place, const Size&)                                                   \
        KEL_CREATE(String, PersistentString, Ending, Place, const std::string&)                                        \
        std::unique_ptr<PersistentFont> getOrCreateFont##Ending(Place place, Font* face, double size) {                \
            return static_cast<Self*>(this)->template getOrCreate<PersistentFont>(place, face, size);                  \
        }                                                                                                              \
    };

#define KEL_GET(Name, Value, Ending, Place)                                                                            \
    std::unique_ptr<Value> get##Name##Ending(Place place) const {                                                      \
        return static_cast<const Self*>(this)->template get<Value>(place);                                             \
    }

#define KEL_CREATE(Name, Value, Ending, Place, Default)                                                                \
    std::unique_ptr<Value> getOrCreate##Name##Ending(Place place, Default value) {                                     \
        return static_cast<Self*>(this)->template getOrCreate<Value>(place, value);                                    \
    }
// clang-format on

namespace kel::plugin {

KEL_TYPED_VALUES(TypedElements, Element, unsigned int)
KEL_TYPED_VALUES(TypedMembers, Member, const std::string&)
KEL_TYPED_VALUES(TypedPrefs, Pref, const std::string&)

}  // namespace kel::plugin

#undef KEL_TYPED_VALUES
#undef KEL_CREATE
#undef KEL_GET
