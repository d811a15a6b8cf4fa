namespace Hollyrest;

/// Frame around a garden in a shared image.
public class ShareDesignLayout : Layout<DesignScreenshotData>
{
    readonly ImageLoader image = null!, message = null!;
    readonly Label titleLabel = null!, userNameLabel = null!;
    readonly SceneObject fiveStarsMessage = null!;

    /// Content id of an image with a message, which appears beside the garden if the content has it.
    public int MessageId { get; set; } = 34666;

    public override void OnCreate() => image.Format = ImageLoader.AssetFormat.Render;

    protected override void Take(DesignScreenshotData garden)
    {
        image.SetData(garden.ImageKey);
        string? words = AssetManager.GetPath(MessageId);
        message.SetActive(words is not null);
        message.SetData(words);
        titleLabel.Text = GlobalData.GameData?.Challenges.GetLocalized(garden.ChallengeId)?.Name ?? "";
        userNameLabel.Text = garden.UserName ?? "";
        fiveStarsMessage.ActiveSelf = garden.HasAllStars;
    }

    public override void Clear()
    {
        base.Clear();
        image.Clear();
        message.Clear();
    }
}
