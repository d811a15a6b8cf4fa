namespace Hollyrest;

/// A box of seed packs. One that was bought tells when there is another.
public class StoreButtonSeedPackBox : StoreButton
{
    public int SeedPackBoxId => Rewards.FirstOrDefault().id;
}
