using System.Globalization;
using Hollyrest.Backend.Achievements;
using Hollyrest.Backend.Challenges;
using Hollyrest.Backend.Economy;
using Microsoft.Data.Sqlite;
using Verrow.Common.Constants;
using Verrow.Common.Inbox;

namespace Hollyrest.Backend.Inbox;

/// Inbox of one player. The rewards of a message are credited only once, however often they are claimed.
sealed class Mailbox(Call call, int player)
{
    static readonly TimeSpan kept = TimeSpan.FromDays(30);

    readonly Database data = call.Data;

    public static void Prepare(Database data)
    {
        data.Run(
            $"""
            CREATE TABLE IF NOT EXISTS Mails (
                Id TEXT PRIMARY KEY, Player INTEGER NOT NULL REFERENCES Players, Kind INTEGER NOT NULL, About TEXT NOT NULL,
                Sent TEXT NOT NULL, Rewards TEXT NOT NULL, Template INTEGER, Layout TEXT NOT NULL, Details TEXT NOT NULL,
                Read TEXT, Claimed TEXT, IsThrownAway INTEGER NOT NULL DEFAULT 0, UNIQUE (Player, About))
            """);
        data.Run($"CREATE INDEX IF NOT EXISTS MailsByPlayer ON Mails (Player, Sent)");
    }

    public static Mailbox Of(Call call) => new(call, call.PlayerId);

    public int Unread => data.One($"SELECT COUNT(*) FROM Mails WHERE Player = {player} AND Read IS NULL AND NOT IsThrownAway", static row => row.GetInt32(0));

    /// Messages, the latest first. Those that were claimed, or read if they had no rewards, disappear after 30 days.
    public List<Mail> All => data.All(
        $"""
        SELECT * FROM Mails
        WHERE Player = {player} AND NOT IsThrownAway AND coalesce(Claimed, CASE Rewards WHEN '' THEN Read END, {call.Now}) > {call.Now - kept}
        ORDER BY Sent DESC, Id
        """,
        Read);

    public Mail? Find(string? id) => data.One($"SELECT * FROM Mails WHERE Player = {player} AND Id = {id} AND NOT IsThrownAway", Read);

    /// Subjects of all messages that the player has ever got.
    public HashSet<string> Subjects => [.. data.All($"SELECT About FROM Mails WHERE Player = {player}", static row => row.GetString(0))];

    public HashSet<string> ReadSubjects =>
        [.. data.All($"SELECT About FROM Mails WHERE Player = {player} AND Read IS NOT NULL", static row => row.GetString(0))];

    public DateTime? GetClaimTime(string about) =>
        data.One($"SELECT Claimed FROM Mails WHERE Player = {player} AND About = {about}", static row => row.TimeOrNull(0));

    public void Put(Mail mail)
    {
        string rewards = string.Join(' ', mail.Rewards.Select(static one => $"{one.Quantity}x{one.CommodityKey}"));
        int put = data.Run(
            $"""
            INSERT INTO Mails (Id, Player, Kind, About, Sent, Rewards, Template, Layout, Details)
            VALUES ({mail.Id}, {player}, {(int)mail.Kind}, {mail.About}, {mail.Sent}, {rewards}, {mail.Template}, {mail.Layout}, {mail.Details})
            ON CONFLICT DO NOTHING
            """);
        if (put > 0) PushUnreadCount();
    }

    /// Adds a message in place of unread ones with the same text.
    public void ReplaceUnread(Mail mail)
    {
        if (data.Any($"SELECT 1 FROM Mails WHERE Player = {player} AND About = {mail.About}")) return;
        data.Run($"DELETE FROM Mails WHERE Player = {player} AND Template = {mail.Template} AND Read IS NULL");
        Put(mail);
    }

    public void MarkRead(Mail mail)
    {
        if (data.Run($"UPDATE Mails SET Read = {call.Now} WHERE Id = {mail.Id} AND Read IS NULL") == 0) return;
        PushUnreadCount();
        if (ResultLetters.Find(call, mail) is { } entry) AchievementTracker.AdvanceStars(call, entry);
    }

    public Response<InventoryTransactionResponse> Claim(Mail mail)
    {
        MarkRead(mail);
        data.Run($"UPDATE Mails SET Claimed = {call.Now} WHERE Id = {mail.Id} AND Claimed IS NULL");
        return new Holdings(data, player, call.Now, message => call.Push(message, player)).Change(
            mail.Reason with { TransactionId = $"mail {mail.Id}" }, mail.Rewards);
    }

    /// Deletes a message. Unclaimed rewards are credited first.
    public Response Delete(Mail mail)
    {
        if (mail.Claimed is null && Claim(mail).Error is { } error) return error;
        data.Run($"UPDATE Mails SET IsThrownAway = 1 WHERE Id = {mail.Id}");
        return Response.Success();
    }

    void PushUnreadCount() => call.Push(new InboxCountEvent { UserId = player, UnreadCount = Unread }, player);

    static Mail Read(SqliteDataReader row) => new(
        (MessageTypes)row.GetInt32(2), row.GetString(3), row.GetDateTime(4),
        [.. row.GetString(5).Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(ReadReward)])
    {
        Id = row.GetString(0),
        Template = row.IsDBNull(6) ? null : row.GetInt32(6),
        Layout = row.GetString(7),
        Details = row.GetString(8),
        Read = row.TimeOrNull(9),
        Claimed = row.TimeOrNull(10),
    };

    static LineItemAdjustmentDto ReadReward(string text)
    {
        string[] parts = text.Split('x');
        return Goods.Some(parts[1], long.Parse(parts[0], CultureInfo.InvariantCulture));
    }
}
