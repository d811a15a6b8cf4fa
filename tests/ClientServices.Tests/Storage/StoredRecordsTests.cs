using Kinloft.Client.Purchasing;
using Kinloft.Client.Services;
using Kinloft.Common;

public class StoredRecordsTests : ServicesTest
{
    [Fact]
    public void Deductions_keep_their_layout()
    {
        var stored = new LocalGameCommodityDeductions { CommodityDeductions = { ["g"] = new() { ["a"] = 1, ["b"] = 2 }, ["h"] = [] } };

        byte[] bytes = Serialize(stored);

        Assert.Equal("0A 11 0A 01 67 12 05 0A 01 61 10 01 12 05 0A 01 62 10 02 0A 03 0A 01 68", Hex(bytes));
        Assert.Equivalent(stored.CommodityDeductions, Again(stored).CommodityDeductions, strict: true);
        Assert.Throws<InvalidDataException>(() => Deserialize<LocalGameCommodityDeductions>([.. bytes, .. bytes]));
    }

    [Fact]
    public void An_inventory_keeps_its_layout()
    {
        var stored = new Inventory { InventoryItems = { ["w"] = new() { CommodityKey = "w" } } };

        Assert.Equal("0A 0A 0A 01 77 12 05 08 00 32 01 77", Hex(Serialize(stored)));
        Assert.Equivalent(stored, Again(stored), strict: true);
        Assert.Empty(Deserialize<Inventory>([]).InventoryItems);
    }

    [Fact]
    public void Purchase_counts_are_kept_but_not_the_servers_own()
    {
        var again = Again(new PurchaseState { StoreListingsPurchasedCounts = { ["gems"] = 0 }, AllTimeExternalPurchaseCounts = { ["gems"] = 3 } });

        Assert.Equal(new() { ["gems"] = 0 }, again.StoreListingsPurchasedCounts);
        Assert.Empty(again.AllTimeExternalPurchaseCounts);
    }

    [Fact]
    public void The_registry_and_the_installations_id_come_back()
    {
        var oak = new DlcRegistryEntry { Item = "oak", Path = "trees/oak", Size = ulong.MaxValue };
        var registry = new DlcRegistryEntryDictionary { IsDirty = true, Entries = { ["oak"] = oak } };
        Assert.Equivalent(registry.Entries, Again(registry).Entries, strict: true);
        Assert.False(Again(registry).IsDirty);

        var id = new AppDataId();
        Assert.Equal(id.Id, Again(id).Id);
        Assert.NotEqual(id.Id, Deserialize<AppDataId>([]).Id);
    }

    static byte[] Serialize(object record) => CommonServiceFactory.GetService<ISerializer>().Serialize(record);
    static T Deserialize<T>(byte[] bytes) => CommonServiceFactory.GetService<ISerializer>().Deserialize<T>(bytes)!;
    static T Again<T>(T record) where T : notnull => Deserialize<T>(Serialize(record));
    static string Hex(byte[] bytes) => BitConverter.ToString(bytes).Replace('-', ' ');
}
