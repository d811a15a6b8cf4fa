namespace Hollyrest;

/// Greets a player who is new, or has followed somebody's invitation.
public class WelcomePopup : Panel
{
    readonly Label titleLabel = null!, buttonLabel = null!;
    readonly SceneObject content = null!;

    /// Patterns for what follows each other in it.
    readonly Label bodyLabel = null!;
    readonly ImageLoader imageGroup = null!;

    readonly List<SceneObject> shown = [];
    WelcomePopupData? data;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref this.data)) return;
        (titleLabel.Text, buttonLabel.Text) = (this.data.Title, this.data.ButtonText);
        var images = new Queue<string>(this.data.Images);
        foreach (string paragraph in this.data.Paragraphs)
            if (paragraph != WelcomePopupData.Image) Place(bodyLabel).Text = SafeSet.Format(paragraph, this.data.StringFormat);
            else if (images.TryDequeue(out string? image) && image.Length > 0) Place(imageGroup).SetData(image);
    }

    T Place<T>(T pattern) where T : Component
    {
        var placed = CreateUtils.AddChild(content, pattern.Object).Get<T>()!;
        shown.Add(placed.Object);
        return placed;
    }

    public override void Close() => data?.OnClosed?.Invoke();

    public override void Clear()
    {
        base.Clear();
        foreach (var one in shown)
        {
            one.Get<ImageLoader>()?.Clear();
            one.DestroyNow();
        }
        shown.Clear();
        data = null;
    }
}
