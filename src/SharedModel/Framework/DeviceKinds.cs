namespace Kinloft.Common;

public enum BuildType
{
    Unknown = 0,
    Debug = 1,
    Production = 2,
    Internal = 3,
}

public enum FormFactor
{
    Unknown = 0,
    Smartphone = 1,
    FeaturePhone = 2,
    Tablet = 3,
    PortableMediaPlayer = 4,
    Desktop = 5,
    Console = 6,
    Phablet = 7,
}

/// Quality level of the content that a device downloads.
public enum FidelityType
{
    High = 0,
    Low = 1,
    ExtraHigh = 2,
}
