namespace Hollyrest;

/// Says over a tree who has planted it.
public class TreeOwner : Component
{
    readonly ImageLoader photo = null!;
    readonly Portrait face = null!;
    readonly Label nameLabel = null!;

    /// The first name has to do.
    public void Show(ProfileData? planter, string name)
    {
        Object.ActiveSelf = true;
        face.Seed = $"{planter?.UserId ?? 0}";
        GameConstants.Images.SetUserProfileImage(planter, photo);
        nameLabel.Text = name.Split(' ')[0];
    }
}
