using System.Runtime.CompilerServices;
using Kinloft.Client.Purchasing;
using Kinloft.Client.Services;
using Kinloft.Common;

public class StoreTests : PlayerTest
{
    readonly Dictionary<string, int> counts = [];
    StoreDto store = Store("1",
        new() { Name = "rose" },
        new() { Name = "starter", PurchaseLimitPerCustomer = 1, FallbackListing = new() { Name = "tulip" } },
        new() { Name = "once", PurchaseLimitPerCustomer = 1 });
    int downloads, whole, changes;

    public StoreTests()
    {
        Answers["GET store"] = _ =>
        {
            downloads++;
            bool isKnown = StorefrontsService.CurrentStoreVersion == store.Version;
            whole += isKnown ? 0 : 1;
            return Response.Success(new StoreResponseDto
            {
                Store = isKnown ? new() { Version = store.Version } : store,
                PurchaseCounts = new()
                {
                    LimitedPurchaseCountsWithResetTime = counts.ToDictionary(count => count.Key, count => new PurchaseCountDto { Count = count.Value }),
                },
            });
        };
        Answers["POST store/internal/purchase"] = body =>
        {
            string name = Read<PurchaseRequest>(body).StoreListingName!;
            if (name == "dear") return Response.Failure<PurchaseResponse>(Errors.Economy.InsufficientFunds);
            counts[name] = counts.GetValueOrDefault(name) + 1;
            return Response.Success(new PurchaseResponse
            {
                TransactionResponse = new()
                {
                    Inventory = Owned((name, counts[name])),
                    Adjustments = new() { Adjustments = [new() { CommodityKey = name, Quantity = 1 }] },
                },
            });
        };
    }

    static StorefrontsService Storefronts => CommonServiceFactory.GetService<StorefrontsService>();
    static IEnumerable<string?> Offers => Storefronts.GetSkusForStorefront("main").Select(listing => listing.Name);

    static StoreDto Store(string version, params StoreListingSkuDto[] listings) => new()
    {
        Version = version,
        StoreFronts = new()
        {
            ["main"] = new()
            {
                StoreFront = new()
                {
                    Name = "Garden centre",
                    Listings = [.. listings.Select(listing => new StoreFrontStoreListingDto { Name = listing.Name, StoreListing = listing })],
                },
            },
            ["closed"] = new() { StoreFront = new() },
        },
    };

    void Open()
    {
        KinloftPurchasingService.InitializeAllPurchasing(KinloftServices.CoroutineRunner!);
        KinloftPurchasingService.InitializeAllPurchasing(KinloftServices.CoroutineRunner!);
        Storefronts.OnStorefrontsChanged += () => changes++;
        int before = downloads;
        Storefronts.UpdateVariables(null, null);
        Until(() => downloads > before && !Storefronts.IsUpdatingStoreListings, secondsAFrame: 0.5);
    }

    [Fact]
    public void The_player_sees_what_they_may_buy()
    {
        counts["starter"] = counts["once"] = 1;
        Open();

        Assert.Equal(["rose", "tulip"], Offers);
        Assert.Equal("Garden centre", Storefronts.GetStorefrontName(Storefronts.GetListing("rose")));
        Assert.Equal("", Storefronts.GetStorefrontName(null));
        Assert.Empty(Storefronts.GetSkusForStorefront("closed"));
        Assert.Null(Storefronts.GetStorefrontMapping("elsewhere"));
        Assert.Equal(1, changes);
    }

    [Fact]
    public void An_old_catalogue_stays_only_with_whoever_holds_it()
    {
        Open();
        var (held, gone) = (Storefronts.GetListing("rose"), Find("starter"));
        store = Store("2", new() { Name = "rose" }, new() { Name = "starter" });
        Storefronts.UpdateVariables("summer", null);
        Until(() => changes == 2 && !Storefronts.IsUpdatingStoreListings);

        Assert.NotSame(held, Storefronts.GetListing("rose"));
        Assert.Equal("Garden centre", Storefronts.GetStorefrontName(held));
        // Worker threads of the download may keep a reference to the listing a little longer.
        Until(() =>
        {
            GC.Collect();
            return !gone.IsAlive;
        });
    }

    /// Not inlined: a reference in the caller's stack frame would keep the listing alive.
    [MethodImpl(MethodImplOptions.NoInlining)]
    static WeakReference Find(string name) => new(Storefronts.GetListing(name));

    [Fact]
    public void Fallbacks_end_somewhere()
    {
        StoreListingSkuDto listing = new() { Name = "12", PurchaseLimitPerCustomer = 0 };
        for (int depth = 11; depth >= 0; depth--) listing = new() { Name = $"{depth}", PurchaseLimitPerCustomer = 0, FallbackListing = listing };
        store = Store("1", listing);
        Open();

        Assert.Equal(["10"], Offers);
        Assert.Contains("Storefront main has fallback depths exceeding limit of 10", Log);
    }

    [Fact]
    public void A_purchase_is_owned_when_it_is_told()
    {
        Open();
        var told = new List<string>();
        DomainEvents.RegisterDomainEventHandler<PurchaseCreditedEvent>(purchase =>
            told.Add($"{purchase.StoreSkuId} from {purchase.StorefrontName}, owns {Inventory.GetBalance("once")}"));
        DomainEvents.RegisterDomainEventHandler<PurchaseProblemEvent>(problem => told.Add($"{problem.Error!.ErrorCode}"));
        var purchases = CommonServiceFactory.GetService<InternalPurchaseService>();

        purchases.Purchase("once");
        Until(() => told.Count == 1);
        purchases.Purchase("dear", problem => told.Add($"{problem}"));
        Until(() => told.Count == 3);

        Assert.Equal(["once from Garden centre, owns 1", $"{Errors.Economy.InsufficientFunds.ErrorCode}", "ApiError"], told);
        Assert.Equal(["rose", "starter"], Offers);
        Until(() => downloads == 2 && !Storefronts.IsUpdatingStoreListings);
    }

    [Fact]
    public void A_purchase_whose_answer_was_lost_shows_up_all_the_same()
    {
        Open();
        Answers["GET inventory/me/inventory"] = _ => Response.Success(Owned(("rose", 1)));
        Answers["POST store/internal/purchase"] = _ => Response.Failure<PurchaseResponse>(Errors.General.NetworkingError);

        CommonServiceFactory.GetService<InternalPurchaseService>().Purchase("rose");

        Until(() => Inventory.GetBalance("rose") == 1, secondsAFrame: 0.5);
    }

    [Fact]
    public void Who_buys_again_after_a_lost_answer_means_the_same_purchase()
    {
        Open();
        var asked = new List<string>();
        int ended = 0;
        DomainEvents.RegisterDomainEventHandler<PurchaseCreditedEvent>(_ => ended++);
        DomainEvents.RegisterDomainEventHandler<PurchaseProblemEvent>(_ => ended++);
        var answer = Answers["POST store/internal/purchase"];
        Answers["POST store/internal/purchase"] = body =>
        {
            var request = Read<PurchaseRequest>(body);
            asked.Add(request.TransactionId!);
            return request.StoreListingName == "rose" && asked.Count < 3 ? Response.Failure<PurchaseResponse>(Errors.General.NetworkingError) : answer(body);
        };

        foreach (string listing in (string[])["rose", "tulip", "rose", "rose"])
        {
            int before = ended;
            CommonServiceFactory.GetService<InternalPurchaseService>().Purchase(listing);
            Until(() => ended > before);
        }

        Assert.Equal(asked[0], asked[2]);
        Assert.Equal(3, asked.Distinct().Count());
    }

    [Fact]
    public void The_same_catalogue_is_sent_once()
    {
        Open();
        UntilWritten();
        StartAgain();
        Open();
        Assert.Equal(["rose", "starter", "once"], Offers);
        Assert.Equal((2, 1), (downloads, whole));

        File.Delete(StorefrontsService.CachedStorefrontsFilename);
        StartAgain();
        Open();

        Assert.Equal(["rose", "starter", "once"], Offers);
        Assert.Equal(2, whole);
    }

    [Fact]
    public void A_store_that_is_away_is_asked_ever_more_seldom()
    {
        var times = new List<double>();
        var answer = Answers["GET store"];
        Answers["GET store"] = body =>
        {
            times.Add(Stage.Loop.Now);
            return times.Count < 5 ? Response.Failure<StoreResponseDto>(Errors.General.InternalServerError) : answer(body);
        };

        Open();

        Assert.Equal([1, 2, 4, 8], times.Zip(times.Skip(1), (one, next) => Math.Floor(next - one)));
        Assert.Single(TakeErrors());
    }

    [Fact]
    public void Listings_of_a_developer_stay()
    {
        Open();
        Storefronts.OverrideListingsForStorefront("main", [new() { Name = "cactus" }]);
        Storefronts.UpdateVariables("summer", null);
        UntilQuiet();

        Assert.Equal(["cactus"], Offers);
        Assert.Equal(1, downloads);
    }
}
