using ProtoBuf;

namespace Kinloft.Common.PiggyBank;

/// A player's piggy bank. It fills up during play, and the player pays to open it.
[ProtoContract]
public class UserPiggyBankDto
{
    [ProtoMember(1)] public PiggyBankDto? PiggyBank { get; set; }
    [ProtoMember(2)] public int Balance { get; set; }
    [ProtoMember(3)] public int Level { get; set; }
    [ProtoMember(4)] public PiggyBankDto? PremiumPiggyBank { get; set; }
    [ProtoMember(5)] public bool IsPremiumActive { get; set; }
    [ProtoMember(6)] public string? PremiumStoreListing { get; set; }
    [ProtoMember(7)] public DateTime? PremiumExpiryDate { get; set; }
    [ProtoMember(8)] public UserPiggyBankFlagsDto? Flags { get; set; }
}

[ProtoContract]
public class PiggyBankDto
{
    [ProtoMember(1)] public string? Key { get; set; }
    [ProtoMember(2)] public string? Name { get; set; }
    [ProtoMember(3)] public string? Description { get; set; }
    [ProtoMember(4)] public string? EventKey { get; set; }
    [ProtoMember(5)] public string? OutputCommodityKey { get; set; }
    [ProtoMember(6)] public int MinThreshold { get; set; }
    [ProtoMember(7)] public int MaxThreshold { get; set; }

    /// Exchange rates by commodity key: how much of the bank's commodity one unit is worth.
    [ProtoMember(8)] public Dictionary<string, double>? CommoditiesConversions { get; set; }

    [ProtoMember(9)] public string? StoreListing { get; set; }
    [ProtoMember(10)] public PiggyBankVisualSettingsDto? VisualSettings { get; set; }
    [ProtoMember(11)] public int MaxLevel { get; set; }
    [ProtoMember(12)] public DateTime? ExpiresOn { get; set; }
    [ProtoMember(13)] public List<LineItemAdjustmentDto>? OpenGrants { get; set; }
}

[ProtoContract]
public class PiggyBankVisualSettingsDto
{
    [ProtoMember(1)] public TimeSpan PromptSilenceTimer { get; set; }
    [ProtoMember(2)] public string? DlcKey { get; set; }
    [ProtoMember(3)] public Dictionary<string, string>? ExtraData { get; set; }
    [ProtoMember(4)] public TimeSpan BankFullPromptSilenceTimer { get; set; }
}

[ProtoContract]
public class UserPiggyBankFlagsDto
{
    [ProtoMember(1)] public bool IsPremiumActive { get; set; }
    [ProtoMember(2)] public bool WasPremiumActive { get; set; }
}

[ProtoContract]
public class OpenPiggyBankResponse
{
    [ProtoMember(1)] public UserPiggyBankDto? UserPiggyBank { get; set; }
    [ProtoMember(2)] public List<LineItemAdjustmentDto>? Adjustments { get; set; }
}

[ProtoContract]
public class PiggyBankPurchaseResponse : PurchaseResponse
{
    [ProtoMember(101)] public UserPiggyBankDto? UserPiggyBank { get; set; }
}
