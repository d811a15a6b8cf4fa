namespace Hollyrest;

/// Profile picture of a team's partner, hidden while there is none.
public class CoopHeaderUserImage : Layout
{
    readonly ImageLoader imageLoader = null!;
    readonly Portrait portrait = null!;

    public override void OnCreate() => Object.ActiveSelf = false;

    /// Takes a team.
    public override void SetData(object? data)
    {
        base.SetData(data);
        var partner = (data as CoopTeamData)?.MyPartnerProfile;
        Object.ActiveSelf = partner is not null;
        portrait.Seed = $"{partner?.UserId}";
        GameConstants.Images.SetUserProfileImage(partner, imageLoader);
    }

    public override void Clear()
    {
        base.Clear();
        imageLoader.Clear();
        Object.ActiveSelf = false;
    }
}
