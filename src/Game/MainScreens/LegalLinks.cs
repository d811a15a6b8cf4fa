namespace Hollyrest;

/// Rich-text links to the legal documents, for use inside a text.
static class LegalLinks
{
    public static string TermsOfService(string color = GameConstants.Colors.HyperlinkBlue) =>
        TextFormat.ToLink(StringConstants.Legal.TermsOfService, GameConstants.Configs.TermsOfServiceURL, color);
    public static string PrivacyPolicy(string color = GameConstants.Colors.HyperlinkBlue, string? words = null) =>
        TextFormat.ToLink(words ?? StringConstants.Legal.PrivacyPolicy, GameConstants.Configs.PrivacyPolicyURL, color);

    // These links show the host name of the page as their text, so that the player sees where they lead.
    public static string AboutAds => Make(GameConstants.Configs.AboutAdsURL);
    public static string AdsInfo => Make(GameConstants.Configs.NetworkadvertisingURL);
    public static string GlobalPrivacy => Make(GameConstants.Configs.GlobalPrivacyPolicyURL);

    static string Make(string address) =>
        TextFormat.ToLink(Uri.TryCreate(address, UriKind.Absolute, out var page) ? page.Host : address, address, GameConstants.Colors.HyperlinkBlue);
}
