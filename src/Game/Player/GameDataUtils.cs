namespace Hollyrest;

public static class GameDataUtils
{
    public static bool IsActive(CMSData row) => IsActive(row, Time.Now);

    /// Returns whether the row is enabled and the time, in unix seconds, lies between its start and its end. A start or end of 0 is no limit.
    public static bool IsActive(CMSData row, long currentTime) =>
        row.Enabled && (row.Start == 0 || row.Start < currentTime) && (row.End == 0 || currentTime < row.End);
}
