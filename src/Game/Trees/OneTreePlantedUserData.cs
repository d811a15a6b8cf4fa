using Verrow.Common.OneTreePlanted;

namespace Hollyrest;

/// The trees that a player has planted.
public sealed class OneTreePlantedUserData
{
    public int UserCount { get; set; }

    /// Number of trees by region, without regions that have none.
    public List<OneTreePlantedLocationData> LocationCount { get; set; } = [];

    public event Action? OnChanged;

    public void Set(OneTreePlantedUserStatus? status)
    {
        if (status is null) return;
        (UserCount, LocationCount) = (status.UserCount, OTPManager.CreateLocationDataList(status.LocationCount, ignoreZeroCount: true));
        OnChanged?.Invoke();
    }
}
