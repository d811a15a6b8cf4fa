namespace Hollyrest;

/// The documents that players agree to, as links in the midst of a text.
static class LegalLinks
{
    public static string TermsOfService => Make(StringConstants.Legal.TermsOfService, GameConstants.Configs.TermsOfServiceURL);
    public static string PrivacyPolicy => Make(StringConstants.Legal.PrivacyPolicy, GameConstants.Configs.PrivacyPolicyURL);

    // Whoever reads them sees where they lead.
    public static string AboutAds => Make(GameConstants.Configs.AboutAdsURL);
    public static string AdsInfo => Make(GameConstants.Configs.NetworkadvertisingURL);
    public static string GlobalPrivacy => Make(GameConstants.Configs.GlobalPrivacyPolicyURL);

    static string Make(string address) => Make(Uri.TryCreate(address, UriKind.Absolute, out var page) ? page.Host : address, address);
    static string Make(string text, string address) => TextFormat.ToLink(text, address, GameConstants.Colors.HyperlinkBlue);
}
