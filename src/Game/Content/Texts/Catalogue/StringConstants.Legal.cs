namespace Hollyrest;

public static partial class StringConstants
{
    public static class Legal
    {
        public static string TermsOfServiceMessage => Loc.Get("TermsOfServiceMessage");
        public static string TermsOfService => Loc.Get("TermsOfService");
        public static string PrivacyPolicy => Loc.Get("PrivacyPolicy");
        public static string CPRAButton => Loc.Get("CPRAButton");
        public static string GDPRButton => Loc.Get("GDPRButton");
        public static string PersonalizedExperience => Loc.GetLocal("Legal_PersonalizedExperience");
        public static string WeUseCookies => Loc.GetLocal("Legal_WeUseCookies");
        public static string ByClickingAccept => Loc.GetLocal("Legal_ByClickingAccept");
        public static string Accept => Loc.GetLocal("Legal_Accept");
        public static string Deny => Loc.GetLocal("Legal_Deny");
        public static string DoNotSellOrShareMyPersonalInformation => Loc.GetLocal("Legal_DoNotSellOrShareMyPersonalInformation");
        public static string OptedIn => Loc.GetLocal("Legal_OptedIn");
        public static string OptedOut => Loc.GetLocal("Legal_OptedOut");
        public static string CpraLegalDescriptionAdvertising => Loc.GetLocal("Legal_CpraLegalDescriptionAdvertising");
        public static string CpraLegalDescriptionSell => Loc.GetLocal("Legal_CpraLegalDescriptionSell");
        public static string CpraLegalDescriptionMultipleAldervaneApps => Loc.GetLocal("Legal_CpraLegalDescriptionMultipleAldervaneApps");
        public static string CpraLegalDescriptionApp => Loc.GetLocal("Legal_CpraLegalDescriptionApp");
        public static string CpraLegalDescriptionGPV => Loc.GetLocal("Legal_CpraLegalDescriptionGPV");
    }
}
