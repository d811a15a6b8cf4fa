using Hollyrest.Backend.Content;
using Hollyrest.Backend.Gardens;
using Verrow.Common.Nurture;

namespace Hollyrest.Backend.Plants;

sealed record Planting(string Guid, int SeedId, Growth Stage, DateTime? Completed, int Cans, bool IsBoosted, bool IsGift, bool IsSurelyNew)
{
    /// Seed of the plant; null if the content no longer contains it. Such a plant is kept, but can't grow.
    public Seed? Seed => Seed.Find(SeedId);

    public bool IsComplete => Stage == Growth.Bloom;

    public NurtureProgressDto ToDto() => new()
    {
        Id = SeedId, Guid = Guid, StageIndex = (int)Stage, IsCompleted = IsComplete, CompletedOn = Completed, SeedPackId = SeedId,
        NurtureCollectionId = Seed?.Region.Id, SproutBoostEnabled = IsBoosted, GuaranteeNewBoostEnabled = IsSurelyNew,
        GiftedBySproutShare = IsGift, WateringCansUsed = Cans, NurtureVersion = "3",
    };
}
