namespace Corrowin.HelpshiftX.Languages;

public static class HelpshiftLanguageCode
{
    public const string
        English = "en", German = "de", Spanish = "es", French = "fr", Italian = "it", Russian = "ru",
        SimplifiedChinese = "zh-Hans", TraditionalChinese = "zh-Hant", HongKongChinese = "zh-HK", HongKongChineseTraditional = "zh-Hant-HK",
        SingaporeChinese = "zh-SG", SingaporeChineseTraditional = "zh-Hant-SG",
        Portuguese = "pt", Korean = "ko", Japanese = "ja", Turkish = "tr", Dutch = "nl", Czech = "cs", Hungarian = "hu", Indonesian = "id",
        Thai = "th", Slovenian = "sl", Vietnamese = "vi", Arabic = "ar", Polish = "pl", Norwegian = "no", Swedish = "sv", Finnish = "fi",
        Romanian = "ro", Greek = "el", Danish = "da", Malay = "ms", Slovak = "sk", Ukrainian = "uk", Catalan = "ca", Croatian = "hr",
        Bengali = "bn", Bulgarian = "bg", Gujarati = "gu", Hindi = "hi", Kannada = "kn", Latvian = "lv", Malayalam = "ml", Marathi = "mr",
        Punjabi = "pa", Persian = "fa", Tamil = "ta", Telugu = "te";

    /// The withdrawn ISO 639 code for Hebrew, instead of "he".
    public const string Hebrew = "iw";
}
