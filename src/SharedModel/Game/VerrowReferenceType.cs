using Kinloft.Common;
using ProtoBuf;

namespace Verrow.Common;

/// Kinds of objects to which an inventory change can refer and which only the garden game has, in addition to the common ones.
[ProtoContract]
public class VerrowReferenceType : ReferenceType
{
    public static readonly VerrowReferenceType DesignScreen = new(nameof(DesignScreen));
    public static readonly VerrowReferenceType LoginConnection = new(nameof(LoginConnection));
    public static readonly VerrowReferenceType ProfileScreen = new(nameof(ProfileScreen));
    public static readonly VerrowReferenceType AchievementsScreen = new(nameof(AchievementsScreen));
    public static readonly VerrowReferenceType Challenge = new("challenge_id", "Challenge");
    public static readonly VerrowReferenceType Nursery = new(nameof(Nursery), "Nursery");
    public static readonly VerrowReferenceType Voting = new(nameof(Voting));
    public static readonly VerrowReferenceType StartNUF = new("StartingCurrency");
    public static readonly VerrowReferenceType OneTreePlantedClaim = new("location", "Shop");
    public static readonly VerrowReferenceType BorrowingItemReward = new("user", "UserId");
    public static readonly VerrowReferenceType RezozoReveMain = new("challenges_to_unlock", "RezozoReveMain");
    public static readonly VerrowReferenceType RezozoReveNewUser = new("challenges_to_unlock_nu_gp", "RezozoReveNewUser");
    public static readonly VerrowReferenceType Store = new(nameof(Store));
    public static readonly VerrowReferenceType MyNursery = new(nameof(MyNursery));
    public static readonly VerrowReferenceType NurseryAllItems = new(nameof(NurseryAllItems));
    public static readonly VerrowReferenceType NurtureCollectionClaim = new(nameof(NurtureCollectionClaim));
    public static readonly VerrowReferenceType XPCurrencyReward = new("XPCurrency");
    public static readonly VerrowReferenceType CoopLiveOps = new("liveops_id", "CoOp");
    public static readonly VerrowReferenceType CoopAchievement = new("coop_achievement_id", "CoOp");
    public static readonly VerrowReferenceType WateringCan = new(nameof(WateringCan), "MyNursery");
    public static readonly VerrowReferenceType GiftClaim = new(null, "GiftsScreen");
    public static readonly VerrowReferenceType GiftSent = new(nameof(GiftSent), "GiftsScreen");
    public static readonly VerrowReferenceType ActivateWheelOfPrizes = new("wheel_of_prizes", "GiftsScreen");
    public static readonly VerrowReferenceType FriendsList = new(nameof(FriendsList));
    public static readonly VerrowReferenceType CollectionSeedPackRequest = new(nameof(CollectionSeedPackRequest));

    public VerrowReferenceType() { }

    public VerrowReferenceType(string? internalValue, string? crandleReferenceType = null)
        : base(internalValue, crandleReferenceType) { }
}
