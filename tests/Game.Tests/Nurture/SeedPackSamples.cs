using Hollyrest;

sealed class SeedPackSamples : Samples
{
    public SeedPackSamples() => Add("NurtureCardCountBadge", new NurtureCardCountBadge.Data { Count = 3, IsNew = true },
        ("one", new NurtureCardCountBadge.Data { Count = 1 }), ("many", new NurtureCardCountBadge.Data { Count = 128 }));
}
