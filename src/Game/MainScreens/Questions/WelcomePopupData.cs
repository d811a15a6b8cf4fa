using System.Text.RegularExpressions;
using Verrow.Common.Constants;

namespace Hollyrest;

/// What greets a player: paragraphs, and pictures where a paragraph says {image}.
public sealed partial class WelcomePopupData
{
    public const string Image = "{image}";

    /// The popup that shows it.
    public string Layout { get; set; } = "WelcomePopup";

    /// What the player was invited to; empty when it was the game itself.
    public string Key { get; set; } = "";

    public bool IsForCoop => Key is "coop" or "CoopInvite";
    public bool IsForSprout => Key == SocialInviteRewardContexts.Sprout;

    public string Title { get; set; } = "";
    public string ButtonText { get; set; } = "";
    public List<string> Paragraphs { get; set; } = [];

    /// Who has invited the player, and to what.
    public ProfileData? ProfileData { get; set; }
    public string ContextId { get; set; } = "";

    /// By their addresses.
    public List<string> Images { get; set; } = [];

    /// For what stands in other braces.
    public Dictionary<string, string?> StringFormat { get; set; } = [];
    public Action? OnClosed { get; set; }

    /// Under which analytics know it.
    public string AnalyticsKey { get; set; } = "";

    /// The game still loads, and its first popup needs them.
    public void FetchImages()
    {
        foreach (string image in Images) Engine.Get<AssetManager>()?.GetImageAsset(image);
    }

    /// As settings write it, in words or by the keys of texts. A paragraph such as {image:12} stands for a picture of the content.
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
