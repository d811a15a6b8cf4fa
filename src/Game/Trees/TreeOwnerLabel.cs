namespace Hollyrest;

/// Label above a tree, with the photo and name of the player who has planted it.
public class TreeOwnerLabel : Component
{
    readonly ImageLoader photo = null!;
    readonly Portrait face = null!;
    readonly Label nameLabel = null!;

    /// Shows only the first part of the name, since space is short.
    public void Show(ProfileData? planter, string name)
    {
        Object.ActiveSelf = true;
        face.Seed = $"{planter?.UserId ?? 0}";
        GameConstants.Images.SetUserProfileImage(planter, photo);
        nameLabel.Text = name.Split(' ')[0];
    }
}
