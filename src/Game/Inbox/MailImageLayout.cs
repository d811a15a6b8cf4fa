using System.Numerics;

namespace Hollyrest;

/// The picture of a letter. If the letter has a link, a tap on the picture does the same as the letter's button.
public class MailImageLayout : Layout
{
    readonly ImageLoader image = null!;
    readonly ImageLoadingAnimation loadingAnimation = null!;

    public override void OnCreate() => loadingAnimation.Follow(image);

    /// Takes a template, the address of a picture or its number.
    public override void SetData(object? data)
    {
        base.SetData(data);
        image.SetData(data switch
        {
            InboxTemplateData { ImageId: > 0 and var id } => AssetManager.GetPath(id),
            InboxTemplateData template => template.ImageUrl,
            int id => AssetManager.GetPath(id),
            _ => data,
        });
        Get<Button>()!.Interactable = data is InboxTemplateData { LinkDestination.Length: > 0 };
    }

    /// Twice as wide as high, in every window.
    public override Vector2 GetSize(Vector2 container, object? data) => new(container.X, container.X / 2);

    public void OnPressed() => Object.Above<MessagePanel>()?.OnInboxClaimPillPressed();

    public override void Clear()
    {
        base.Clear();
        image.Clear();
    }
}
