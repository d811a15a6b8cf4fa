namespace Kinloft.Common;

public enum Platform
{
    Unknown = 0,
    iOS = 1,
    Android = 2,
    Blackberry = 3,
    WindowsPhone = 4,
    WindowsCE = 5,
    SymbianOS = 6,
    NokiaOS = 7,
    WebOS = 8,
    Meego = 9,
    Bada = 10,
    Windows = 11,
    Mac = 12,
    Other = 13,
    Linux = 16,
    Facebook = 17,
    tvOS = 18,
    Web = 19,
    Standalone = 20,
    Mobile = 21,
    Server = 100,
    All = 999999,
}
