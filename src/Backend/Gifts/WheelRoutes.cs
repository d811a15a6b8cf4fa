using Hollyrest.Backend.Configuration;
using Hollyrest.Backend.Content;
using Hollyrest.Backend.Economy;
using Stage;
using Verrow.Common;
using Verrow.Common.Constants;
using Verrow.Common.GiftingWheel;
using static Verrow.Common.Infrastructure.VerrowErrors;

namespace Hollyrest.Backend.Gifts;

/// Routes of the prize wheel, which players can start once a day with tickets from friends' gifts. The first wheel only costs one ticket.
static class WheelRoutes
{
    const string Route = "gifting-wheel/v1";

    public static void MapWheel(this IEndpointRouteBuilder server)
    {
        Wheel.Prepare(server.Data);
        // Tickets above the cap, which are credited when the wheel is started.
        server.Data.Run($"CREATE TABLE IF NOT EXISTS KeptTickets (Player INTEGER PRIMARY KEY REFERENCES Players, Count INTEGER NOT NULL)");

        foreach (string nuf in (string[])["", "/nuf"])
        {
            bool isFirst = nuf.Length > 0;
            server.Get($"{Route}{nuf}/status", static call => Response.Success(StatusOf(call, Running(call))));
            server.Post($"{Route}{nuf}/start", call => Start(call, isFirst));
            server.Post<SpinGiftingWheelRequest>($"{Route}{nuf}/spin", Spin);
            server.Post<GiftingWheelClaimRequest>($"{Route}{nuf}/claim", Claim);
        }
        if (!Product.IsDebugBuild) return;
        server.Post($"{Route}/debug/reset-state", static call =>
        {
            Forget(call, isFirst: false);
            return Response.Success();
        });
    }

    public static void Forget(Call call, bool isFirst) => call.Data.Run($"DELETE FROM Wheels WHERE Player = {call.PlayerId} AND IsFirst = {isFirst}");

    static Wheel? Running(Call call) =>
        ((Wheel?[])[Wheel.Last(call), Wheel.Last(call, isFirst: true)]).FirstOrDefault(static wheel => wheel is { IsRunning: true });

    /// Describes the running wheel, or only the time of the last start if there is none. The daily limit goes by that time.
    static GiftingWheelStatusResponse StatusOf(Call call, Wheel? wheel) => new()
    {
        WheelId = wheel is null ? null : $"{wheel.Id}", WheelResults = wheel?.Results,
        CurrentSpinIndex = wheel?.Spun ?? 0, SpinsRemaining = wheel?.SpinsLeft ?? 0,
        ContributorFriendsIds = wheel?.Friends(call), LastSpunOnDate = Wheel.Last(call) is { } last && last.Started <= call.Now ? last.Started : null,
    };

    static int ResetHour(Call call) => ConfigurationRoutes.Find(call, "gifting_wheel_spin_reset", 24);

    static Response<GiftingWheelStatusResponse> Start(Call call, bool isFirst)
    {
        if (Running(call) is not null) return GiftingWheel.WheelInProgress;
        bool hadFirst = Wheel.Last(call, isFirst: true) is not null;
        if (isFirst && hadFirst) return GiftingWheel.AlreadyCompletedNUFGiftingWheel;
        if (!isFirst && !hadFirst) return GiftingWheel.CompleteNUFGiftingWheelFirst;
        if (!isFirst && Wheel.Last(call) is { } last && last.Started <= call.Now && call.Now < last.Started.NextTimeAtHour(ResetHour(call)))
            return GiftingWheel.MaxActivationsPerDayReached;
        var petals = Petals.Of(call, isFirst);
        if (petals.Count == 0) return isFirst ? GiftingWheel.NUFWheelRewardsConfigNotFound : GiftingWheel.WheelRewardsConfigNotFound;

        var holdings = Holdings.Of(call);
        int tickets = isFirst ? Prices.TicketsForFirstWheel : Prices.TicketsForWheel;
        var why = new Reason(VerrowLedgerEntryType.WheelOfPrizesActivated, VerrowReferenceType.ActivateWheelOfPrizes);
        if (!holdings.Change(why, [Goods.Some(GiftRoutes.TicketKey, -tickets)]).IsSuccess) return GiftingWheel.NotEnoughFriendTicketsForSpin;
        CreditKeptTickets(call, holdings);
        return StatusOf(call, Wheel.Start(call, isFirst, Petals.Draw(petals, GameRandom.Shared)));
    }

    static Response<GiftingWheelSpinResponse> Spin(Call call, SpinGiftingWheelRequest request)
    {
        if (Wheel.Find(call, request.WheelId) is not { } wheel) return GiftingWheel.WheelNotFound;
        if (wheel.SpinsLeft < 1) return GiftingWheel.NoSpinsAvailable;
        wheel = wheel.Spin(call);
        return new GiftingWheelSpinResponse
        {
            WheelId = $"{wheel.Id}",
            CurrentSpinIndex = wheel.Spun,
            SpinsRemaining = wheel.SpinsLeft,
            SpinResult = wheel.Results[wheel.Spun - 1],
        };
    }

    /// Credits the prizes. The wheel's id is the idempotency key, so a retry gets the first response.
    static Response<GiftingWheelClaimResponse> Claim(Call call, GiftingWheelClaimRequest request)
    {
        if (Wheel.Find(call, request.WheelId) is not { } wheel) return GiftingWheel.WheelNotFound;
        if (wheel.SpinsLeft > 0) return GiftingWheel.ClaimFailed.WithMessage("There are spins left");
        var prizes = wheel.Results.Select(static won => won.SpinReward!).Where(static prize => prize.CommodityKey != Wheel.SpinKey);
        var given = Holdings.Of(call).Change(
            new(VerrowLedgerEntryType.SpinWheelOfPrizes, VerrowReferenceType.ActivateWheelOfPrizes, $"{wheel.Id}") { TransactionId = $"wheel {wheel.Id}" },
            prizes);
        if (given.Error is { } error) return error;
        if (wheel.IsRunning) wheel.Claim(call);
        if (wheel.IsFirst) GiftRoutes.SetFlag(call, ConstGifting.CompletedGiftWheelNUFKey);
        return new GiftingWheelClaimResponse { InventoryStatus = given.Data!.ToInventoryResponse() };
    }

    // ---- tickets for the next wheel ----

    public static void KeepTickets(Call call, int count)
    {
        if (count > 0)
            call.Data.Run(
                $"INSERT INTO KeptTickets (Player, Count) VALUES ({call.PlayerId}, {count}) ON CONFLICT DO UPDATE SET Count = Count + excluded.Count");
    }

    static void CreditKeptTickets(Call call, Holdings holdings)
    {
        int kept = call.Data.One($"SELECT Count FROM KeptTickets WHERE Player = {call.PlayerId}", static row => row.GetInt32(0));
        if (kept == 0) return;
        // A gift contains fewer tickets than the cap, so all of them fit.
        call.Data.Run($"DELETE FROM KeptTickets WHERE Player = {call.PlayerId}");
        holdings.Change(new(LedgerEntryType.GiftingGameReward, VerrowReferenceType.GiftClaim), [Goods.Some(GiftRoutes.TicketKey, kept)]);
    }
}
