namespace Hollyrest;

public partial class InviteManager
{
    public static bool ShouldShowInvite() =>
        Engine.Get<InviteManager>() is { track: not null } && IsFeatureEnabled && GlobalData.Level > GameConstants.Configs.IncentivizedInvite.LevelUnlock;
}
