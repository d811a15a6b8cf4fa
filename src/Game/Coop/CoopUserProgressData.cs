using Verrow.Common.CoopEvent;

namespace Hollyrest;

/// Somebody in a team, and what they have added.
public sealed class CoopUserProgressData(CoopUserDto progress)
{
    public CoopUserDto ProgressData { get; } = progress;
    public ProfileData ProfileData { get; private set; } = new ProfileData().Set(progress.Profile, raiseEvent: true);

    public int Progress => ProgressData.IndividualProgress;

    /// News can come behind an answer that has it already.
    public void Add(CoopProgressEvent added) => ProgressData.IndividualProgress = added.Total > 0 ? Math.Max(Progress, added.Total) : Progress + added.Amount;

    public void UpdateProfileData(ProfileData profile) => ProfileData = profile;
}
