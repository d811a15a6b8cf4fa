namespace Hollyrest;

/// The frame in which a garden goes out to friends.
public class ShareDesignLayout : Layout
{
    readonly ImageLoader image = null!;
    readonly Label titleLabel = null!, userNameLabel = null!;
    readonly SceneObject fiveStarsMessage = null!;

    DesignScreenshotData? garden;

    public override void OnCreate() => image.Format = ImageLoader.AssetFormat.Render;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref garden)) return;
        if (garden.Picture is { } picture) image.SetPicture(picture);
        else image.SetData(garden.ImageKey);
        titleLabel.Text = GlobalData.GameData?.Challenges.GetLocalized(garden.ChallengeId)?.Name ?? "";
        userNameLabel.Text = garden.UserName ?? "";
        fiveStarsMessage.ActiveSelf = garden.HasAllStars;
    }

    public override void Clear()
    {
        base.Clear();
        image.Clear();
    }
}
