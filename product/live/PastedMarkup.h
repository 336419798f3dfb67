#pragma once

namespace kel::dv {

class DocumentData;

/// After a paste the copies are selected. Those that came without what they measure, or without what measures them, are
/// no longer linked; markup of which too little is left does not follow any art from then on.
void releasePasted(DocumentData& data);

}  // namespace kel::dv
