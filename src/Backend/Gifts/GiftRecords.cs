using Hollyrest.Backend.Content;
using Hollyrest.Backend.Friends;
using Hollyrest.Backend.Neighbours;
using Microsoft.Data.Sqlite;
using Verrow.Common.Constants;
using Verrow.Common.Gifting;

namespace Hollyrest.Backend.Gifts;

/// Stores the gifts between friends. A player can send a friend one gift a day, but not while the last one still waits to be opened.
static class GiftRecords
{
    /// Sender id of the first gift, which comes from the game.
    public const int GameSender = 0;

    static readonly TimeSpan rest = TimeSpan.FromDays(1), expiry = TimeSpan.FromDays(ConstGifting.DefaultSentGiftExpiration);

    public static void Prepare(Database data)
    {
        data.Run(
            $"""
            CREATE TABLE IF NOT EXISTS Gifts (
                Id INTEGER PRIMARY KEY, Sender INTEGER NOT NULL, Receiver INTEGER NOT NULL, Sent TEXT NOT NULL,
                DaysInRow INTEGER NOT NULL, Tickets INTEGER NOT NULL, Opened TEXT)
            """);
        data.Run($"CREATE INDEX IF NOT EXISTS GiftsByFriends ON Gifts (Sender, Receiver, Id)");
        data.AdmitNeighbours("Gifts", "Sender", "Receiver");
    }

    static Gift Read(SqliteDataReader row) =>
        new(row.GetInt64(0), row.GetInt32(1), row.GetInt32(2), row.GetDateTime(3), row.GetInt32(4), row.GetInt32(5), row.TimeOrNull(6));

    static Gift? Last(Call call, int sender, int receiver) =>
        call.Data.One(
            $"""
            SELECT Id, Sender, Receiver, Sent, DaysInRow, Tickets, Opened FROM Gifts WHERE Sender = {sender} AND Receiver = {receiver}
            ORDER BY Id DESC LIMIT 1
            """, Read);

    static int Count(Call call, int sender, int receiver) =>
        call.Data.One($"SELECT COUNT(*) FROM Gifts WHERE Sender = {sender} AND Receiver = {receiver}", static row => row.GetInt32(0));

    /// Whether a gift waits to be opened. Neighbours open theirs at once.
    static bool IsWaiting(Call call, Gift? gift) => gift is { Opened: null } && call.IsWithin(expiry, gift.Sent) && Neighbour.Find(gift.Receiver) is null;

    public static Gift? Waiting(Call call, int sender, int receiver) => Last(call, sender, receiver) is { } gift && IsWaiting(call, gift) ? gift : null;

    /// Number of successive days with a gift. A day without one ends the streak.
    static int DaysInRow(Call call, Gift? last) => last is not null && call.IsWithin(2 * rest, last.Sent) ? last.DaysInRow : 0;

    /// Whether the player can give the friend something now.
    public static GiftStatus StatusOf(Call call, int player, int friend) => Last(call, player, friend) switch
    {
        { } last when call.IsWithin(rest, last.Sent) => GiftStatus.Sent,
        { } last when IsWaiting(call, last) => GiftStatus.Full,
        _ => GiftStatus.Available,
    };

    /// Sends a gift. It contains more tickets if the receiver has a long streak of gifts to the sender.
    public static void Give(Call call, int sender, int receiver)
    {
        int tickets = Prices.TicketsInGift(DaysInRow(call, Last(call, receiver, sender)));
        call.Data.Run(
            $"""
            INSERT INTO Gifts (Sender, Receiver, Sent, DaysInRow, Tickets)
            VALUES ({sender}, {receiver}, {call.Now}, {DaysInRow(call, Last(call, sender, receiver)) + 1}, {tickets})
            """);
        NeighbourPresence.Note(call, sender);
        call.Push(new FriendGiftEvent { SenderUserId = sender }, receiver);
    }

    public static bool HasFirst(Call call) => Last(call, GameSender, call.PlayerId) is not null;

    /// Stores the first gift as opened, since it is only created when the player opens it.
    public static void GiveFirst(Call call) =>
        call.Data.Run(
            $"""
            INSERT INTO Gifts (Sender, Receiver, Sent, DaysInRow, Tickets, Opened)
            VALUES ({GameSender}, {call.PlayerId}, {call.Now}, 1, {Prices.TicketsForFirstWheel}, {call.Now})
            """);

    public static void Open(Call call, Gift gift) => call.Data.Run($"UPDATE Gifts SET Opened = {call.Now} WHERE Id = {gift.Id}");

    public static GiftingFriendDto Describe(Call call, int friend)
    {
        var (sent, received) = (Last(call, call.PlayerId, friend), Waiting(call, friend, call.PlayerId));
        var status = StatusOf(call, call.PlayerId, friend);
        return new()
        {
            FriendId = friend, LastLoginTime = FriendRoutes.LastSeen(call, friend), GiftStreak = DaysInRow(call, sent),
            GiftSentCount = Count(call, call.PlayerId, friend), GiftReceivedCount = Count(call, friend, call.PlayerId),
            CoolDownEndTime = status == GiftStatus.Sent ? sent!.Sent + rest : null, Status = received is null ? status : GiftStatus.Claimable,
            SentGiftExpiryDate = sent is { Opened: null } ? sent.Sent + expiry : null,
            ReceivedGiftExpiryDate = received?.Sent + expiry,
            ClaimableItemsCount = received?.Tickets ?? 0,
        };
    }
}
