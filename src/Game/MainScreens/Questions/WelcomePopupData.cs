using System.Text.RegularExpressions;
using Verrow.Common.Constants;

namespace Hollyrest;

/// Content of a welcome popup: paragraphs, with a picture in place of each paragraph "{image}".
public sealed partial class WelcomePopupData
{
    public const string Image = "{image}";

    /// Name of the popup's template.
    public string Layout { get; set; } = "WelcomePopup";

    /// Kind of the invitation or advertisement that the player has followed; empty for none.
    public string Key { get; set; } = "";

    public bool IsForCoop => Key is "coop" or "CoopInvite";
    public bool IsForSprout => Key == SocialInviteRewardContexts.Sprout;

    public string Title { get; set; } = "";
    public string ButtonText { get; set; } = "";
    public List<string> Paragraphs { get; set; } = [];

    /// The player who sent the invitation, and the id of what it was for.
    public ProfileData? ProfileData { get; set; }
    public string ContextId { get; set; } = "";

    /// Addresses of the pictures, in the order in which they appear.
    public List<string> Images { get; set; } = [];

    /// Values for the other placeholders in the paragraphs.
    public Dictionary<string, string?> StringFormat { get; set; } = [];
    public Action? OnClosed { get; set; }

    /// Prefix for the names of the popup's events in analytics.
    public string AnalyticsKey { get; set; } = "";

    /// Preloads the pictures while the game is loading, because its first popup may need them.
    public void FetchImages()
    {
        foreach (string image in Images) Engine.Get<AssetManager>()?.GetImageAsset(image);
    }

    /// Reads the popup from the server's configuration. Texts are literal or keys of translations; a paragraph such as {image:12} stands for the picture with
    /// that id.
    public static WelcomePopupData Of(Dictionary<string, object?> written)
    {
        var greeting = new WelcomePopupData
        {
            Layout = written.GetString("layout", "WelcomePopup"), Title = Say(written.GetString("title", StringConstants.NUF.WelcomeTitle)),
            ButtonText = Say(written.GetString("button", StringConstants.Begin)), AnalyticsKey = written.GetString("analyticsKey", "invitee_"),
        };
        foreach (string paragraph in written.GetStringList("paragraphs").OfType<string>())
        {
            var picture = Picture().Match(paragraph);
            greeting.Paragraphs.Add(picture.Success ? Image : Say(paragraph));
            if (picture.Success) greeting.Images.Add(AssetManager.GetPath(int.TryParse(picture.Groups[1].Value, out int id) ? id : 0) ?? "");
        }
        return greeting;

        static string Say(string text) => Loc.Get(text, text);
    }

    [GeneratedRegex(@"\{\s*image\s*:\s*(\d*)\s*\}")] private static partial Regex Picture();
}
