namespace Kinloft.Common;

/// The analytics sub-categories that ledger entry types share.
public static class StandardTransactionSubTypes
{
    public static LedgerEntryType EntryCost => LedgerEntryType.EntryCost;
    public static LedgerEntryType LevelReward => LedgerEntryType.LevelReward;
    public static LedgerEntryType EndReward => LedgerEntryType.EndReward;
    public static LedgerEntryType PlayReward => LedgerEntryType.PlayReward;
    public static LedgerEntryType Refund => LedgerEntryType.Refund;
    public static LedgerEntryType RetryCost => LedgerEntryType.RetryCost;
    public static LedgerEntryType InGameUse => LedgerEntryType.InGameUse;
}
