namespace Hollyrest;

/// The documents that players agree to, as links in the midst of a text.
static class LegalLinks
{
    public static string TermsOfService => Make(StringConstants.Legal.TermsOfService, GameConstants.Configs.TermsOfServiceURL);
    public static string PrivacyPolicy => Make(StringConstants.Legal.PrivacyPolicy, GameConstants.Configs.PrivacyPolicyURL);

    static string Make(string text, string address) => TextFormat.ToLink(text, address, GameConstants.Colors.HyperlinkBlue);
}
