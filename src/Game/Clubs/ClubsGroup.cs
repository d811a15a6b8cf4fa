using static Hollyrest.GameConstants;

namespace Hollyrest;

/// A club: its picture, its name, and how many have joined.
public class ClubsGroup : Layout<ClubData>
{
    readonly ImageLoader? image;

    /// Where there is no picture: a shed with the club's flower.
    readonly SceneObject? shed;
    readonly Corolla? emblem;

    readonly Label? nameLabel, memberCountLabel;

    protected override void Take(ClubData clubData)
    {
        SetImage();
        emblem?.Seed = clubData.Id;
        nameLabel?.Text = clubData.Name;
        if (memberCountLabel is not null) TmpUtils.SetTextAndWidth(memberCountLabel, GetCountString(clubData));
    }

    public void SetImage()
    {
        image?.SetData(Shown?.Picture);
        shed?.ActiveSelf = string.IsNullOrEmpty(Shown?.Picture);
    }

    public static string GetCountString(ClubData club) =>
        SafeSet.Format(StringConstants.Clubs.MemberCount, "current", $"{club.UserIds?.Count ?? 0}", "max", $"{Configs.Clubs.MaxMembers}")!;

    public override void Clear()
    {
        base.Clear();
        image?.Clear();
        nameLabel?.Text = "";
        memberCountLabel?.Text = "";
    }
}
