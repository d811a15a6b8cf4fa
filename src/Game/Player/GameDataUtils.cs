namespace Hollyrest;

public static class GameDataUtils
{
    public static bool IsActive(CMSData row) => IsActive(row, Time.Now);

    /// It is there after its start and before its end; 0 is no limit.
    public static bool IsActive(CMSData row, long currentTime) =>
        row.Enabled && (row.Start == 0 || row.Start < currentTime) && (row.End == 0 || currentTime < row.End);
}
