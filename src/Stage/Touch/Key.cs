namespace Stage;

/// Keys with the window's key codes. Letters and signs also arrive as typed text.
public enum Key
{
    None = 0,
    Space = 32, Semicolon = 59, A = 65, C = 67, K = 75, S = 83, V = 86, X = 88, Y = 89, Z = 90, BackQuote = 96,
    Escape = 256, Enter = 257, Tab = 258, Backspace = 259, Delete = 261,
    Right = 262, Left = 263, Down = 264, Up = 265, PageUp = 266, PageDown = 267, Home = 268, End = 269,
    F1 = 290, KeypadEnter = 335,
    LeftShift = 340, LeftControl = 341, LeftAlt = 342, LeftCommand = 343,
    RightShift = 344, RightControl = 345, RightAlt = 346, RightCommand = 347
}
