namespace Kinloft.Common;

/// Turns prices into whole minor units, such as cents, by ISO 4217 currency code.
public static class IsoAmountConverter
{
    public static int MultiplierForIso(string isoCode) => isoCode.ToUpperInvariant() switch
    {
        "BIF" or "CLP" or "DJF" or "GNF" or "ISK" or "JPY" or "KMF" or "KRW" or "PYG"
            or "RWF" or "UGX" or "UYI" or "VND" or "VUV" or "XAF" or "XOF" or "XPF" => 1,
        "BHD" or "IQD" or "JOD" or "KWD" or "LYD" or "OMR" or "TND" => 1000,
        "CLF" or "UYW" => 10000,
        _ => 100,
    };

    public static int ConvertAmountToCents(string isoCode, decimal amount) => decimal.ToInt32(amount * MultiplierForIso(isoCode));
}
