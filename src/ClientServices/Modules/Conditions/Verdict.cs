namespace Kinloft.Client.Services;

static class Verdict
{
    /// False if one condition isn't met; otherwise null if one can't be evaluated yet.
    public static bool? All(IEnumerable<bool?> verdicts)
    {
        bool? result = true;
        foreach (bool? verdict in verdicts)
        {
            if (verdict is false) return false;
            result &= verdict;
        }
        return result;
    }
}
