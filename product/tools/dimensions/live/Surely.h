#pragma once

namespace kel::dv {

/// Asks twice: a host that fails once to answer makes no dimension go astray.
template <class Question>
bool surely(const Question& question) {
    return question() && question();
}

}  // namespace kel::dv
