/*
 * Supplies the errors for supporting services: analytics, incentivization, OTP, Redis, rate limits
 * and SMS verification. Each value is built by Define before any operation has failed, so it names
 * the kind of failure but holds no exception, key or user. Code that returns one of these has to
 * log such details itself. The Redis group is by far the largest and has one code for each kind of
 * operation.
 */
using Kinloft.Common;
using static Kinloft.Common.ErrorCatalogue;

namespace Verrow.Common.Infrastructure;

public static partial class VerrowErrors
{
    public static class Analytics
    {
        /// <summary>
        /// Stands for an absent subtype, while -18001 is for one that is present but invalid.
        /// </summary>
        public static Error MissingReferenceSubtype3 { get; } = Define(-18000, "The third reference subtype is missing");
        public static Error BadReferenceSubtype3 { get; } = Define(-18001, "Invalid third reference subtype");
        /// <summary>
        /// Reports that the item ids are missing, as the text says, in spite of the doubled
        /// negative in the name.
        /// </summary>
        public static Error NoNoItemIds { get; } = Define(-18002, "The item ids are missing");
    }

    public static class Incentivization
    {
        public static Error InvalidConnectionType { get; } = Define(-24000);
    }

    public static class OTP
    {
        /// <summary>
        /// Coop has a member of the same name under -44003, so the group has to be part of the
        /// reference.
        /// </summary>
        public static Error NotEnoughTokens { get; } = Define(-25000);
        public static Error NotFound { get; } = Define(-25001);
        public static Error InvalidUser { get; } = Define(-25002);
    }

    /// <summary>
    /// Codes run without a gap from -40000 to -40040, and none passes a text. Related operations
    /// are not next to each other: adding a string to a sorted set is -40002 with expiry and -40020
    /// without. Search for the exact name before adding an entry.
    /// </summary>
    public static class Redis
    {
        public static Error UnableToGetString { get; } = Define(-40000);
        public static Error UnableToSetString { get; } = Define(-40001);
        public static Error UnableToAddStringToSortedSetWithExpiry { get; } = Define(-40002);
        public static Error UnableToAddStringsToSortedSetWithExpiry { get; } = Define(-40003);
        public static Error UnableToAddStringToSetWithExpiry { get; } = Define(-40004);
        public static Error UnableToGetSetElements { get; } = Define(-40005);
        public static Error UnableToRemoveStringsFromSet { get; } = Define(-40006);
        public static Error UnableToGetHashField { get; } = Define(-40007);
        /// <summary>
        /// Rank is the position in score order, counted from zero. The range error without a rank
        /// in its name is separate, -40021.
        /// </summary>
        public static Error UnableToGetSortedSetRangeByRank { get; } = Define(-40008);
        public static Error UnableToGetSortedSetScore { get; } = Define(-40009);
        public static Error UnableToIncrementHashFieldWithExpiry { get; } = Define(-40010);
        public static Error UnableToRemoveHash { get; } = Define(-40011);
        public static Error UnableToRemoveStringFromSortedSet { get; } = Define(-40012);
        public static Error UnableToIncrementSortedSetElement { get; } = Define(-40013);
        public static Error UnableToSetHashFieldWithExpiry { get; } = Define(-40014);
        public static Error UnableToGetHash { get; } = Define(-40015);
        public static Error UnableToGetHashes { get; } = Define(-40016);
        public static Error UnableToSetHashFields { get; } = Define(-40017);
        public static Error UnableToCheckKeysExist { get; } = Define(-40018);
        public static Error UnableToIncrementStringWithExpiry { get; } = Define(-40019);
        public static Error UnableToAddStringToSortedSet { get; } = Define(-40020);
        public static Error UnableToGetSortedSetRange { get; } = Define(-40021);
        public static Error UnableToSetHashField { get; } = Define(-40022);
        public static Error UnableToSetHashWithExpiry { get; } = Define(-40023);
        public static Error UnableToRemoveHashes { get; } = Define(-40024);
        public static Error UnableToAddStringToSet { get; } = Define(-40025);
        public static Error UnableToRemoveStringFromSet { get; } = Define(-40026);
        public static Error UnableToGetSetLength { get; } = Define(-40027);
        public static Error UnableToRemoveKey { get; } = Define(-40028);
        public static Error UnableToIncrementHashField { get; } = Define(-40029);
        /// <summary>
        /// Redis keeps numbers as strings, so this read is close to UnableToGetString (-40000) but
        /// is reported under its own code.
        /// </summary>
        public static Error UnableToGetInt { get; } = Define(-40030);
        public static Error UnableToAddStringsToSet { get; } = Define(-40031);
        public static Error UnableToIncrementString { get; } = Define(-40032);
        public static Error UnableToGetStrings { get; } = Define(-40033);
        public static Error UnableToAddValueToList { get; } = Define(-40034);
        public static Error UnableToRemoveValueFromList { get; } = Define(-40035);
        public static Error UnableToUpdateValueFromList { get; } = Define(-40036);
        public static Error UnableToExpireKey { get; } = Define(-40037);
        public static Error UnableToGetCount { get; } = Define(-40038);
        public static Error UnableToRenameKey { get; } = Define(-40039);
        public static Error UnableToCopyKey { get; } = Define(-40040);
    }

    /// <summary>
    /// Exceeding a limit and having claimed already are separate, so a caller can tell "too often"
    /// from "already done".
    /// </summary>
    public static class AdHocRateLimit
    {
        public static Error LimitExceeded { get; } = Define(-41000);
        public static Error HasClaimed { get; } = Define(-41001);
    }

    public static class SmsVerification
    {
        public static Error VerifyCodeNotFound { get; } = Define(-50000, "The verification code was not found");
        /// <summary>
        /// The name mentions the provider but the text does not, so the text can be shown without
        /// revealing which service blocked the number.
        /// </summary>
        public static Error NumberBlockedByTwilio { get; } = Define(-50001, "The phone number is blocked");
    }
}
