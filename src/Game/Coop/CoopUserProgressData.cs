using Verrow.Common.CoopEvent;

namespace Hollyrest;

/// A member of a team: profile, and the number of tokens added.
public sealed class CoopUserProgressData(CoopUserDto progress)
{
    public CoopUserDto ProgressData { get; } = progress;
    public ProfileData ProfileData { get; private set; } = new ProfileData().Set(progress.Profile, raiseEvent: true);

    public int Progress => ProgressData.IndividualProgress;

    /// Race condition: a push event may arrive after a response that already includes it. Its total keeps the tokens from being counted twice.
    public void Add(CoopProgressEvent added) => ProgressData.IndividualProgress = added.Total > 0 ? Math.Max(Progress, added.Total) : Progress + added.Amount;

    public void UpdateProfileData(ProfileData profile) => ProfileData = profile;
}
