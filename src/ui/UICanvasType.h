#pragma once

namespace ZentuFrameWork {

/// The window layers, bottom to top. Each is one canvas.
enum class UICanvasType { None = 0, Main = 1, System = 2, Popup = 3, Debug = 4, Tip = 5, Screen = 6 };

} // namespace ZentuFrameWork

using ZentuFrameWork::UICanvasType;
