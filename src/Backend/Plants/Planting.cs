using Hollyrest.Backend.Content;
using Hollyrest.Backend.Gardens;
using Verrow.Common.Nurture;

namespace Hollyrest.Backend.Plants;

/// One plant in a player's nursery.
sealed record Planting(string Guid, int SeedId, Growth Stage, DateTime? Completed, int Cans, bool IsBoosted, bool IsGift, bool IsSurelyNew)
{
    /// Null when the content no longer has it: it stays where it is, and can't grow.
    public Seed? Seed => Seed.Find(SeedId);

    public bool IsComplete => Stage == Growth.Bloom;

    public NurtureProgressDto ToDto() => new()
    {
        Id = SeedId, Guid = Guid, StageIndex = (int)Stage, IsCompleted = IsComplete, CompletedOn = Completed, SeedPackId = SeedId,
        NurtureCollectionId = Seed?.Region.Id, SproutBoostEnabled = IsBoosted, GuaranteeNewBoostEnabled = IsSurelyNew,
        GiftedBySproutShare = IsGift, WateringCansUsed = Cans, NurtureVersion = "3",
    };
}
