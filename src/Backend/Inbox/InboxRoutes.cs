using System.Globalization;
using Hollyrest.Backend.Ads;
using Hollyrest.Backend.Challenges;
using Hollyrest.Backend.Content;
using Hollyrest.Backend.Coop;
using Hollyrest.Backend.Economy;
using Hollyrest.Backend.Players;
using Hollyrest.Backend.Seasons;
using Verrow.Common.Constants;
using Verrow.Common.Inbox;

namespace Hollyrest.Backend.Inbox;

/// Routes of the inbox, in which players find results, prizes and presents.
static class InboxRoutes
{
    const int MaxPageSize = 100;

    public static void MapInbox(this IEndpointRouteBuilder server)
    {
        Mailbox.Prepare(server.Data);

        server.Get("me/inbox", GetPage);
        server.Get("me/inbox/count", static call => Response.Success(new UserInboxCountResponse { TotalUnread = Filled(call).Unread }));
        server.Get("me/inbox/{mail}", static call => With(call, call.Segment("mail"), (mailbox, mail) =>
        {
            mailbox.MarkRead(mail);
            return Show(call, mailbox, [mailbox.Find(mail.Id)!]);
        }));
        server.Delete("me/inbox/{mail}", static call => With(call, call.Segment("mail"), static (mailbox, mail) => mailbox.Delete(mail)));
        server.Get("me/inbox/claim/{mail}", static call => Claim(call, call.Segment("mail")));
        server.Post<UserInboxReadClaimRequestDto>("me/inbox/read-and-claim", static (call, request) => Claim(call, request.MessageId));
    }

    /// Returns the mailbox after every feature has delivered its pending messages.
    static Mailbox Filled(Call call)
    {
        var mailbox = Mailbox.Of(call);
        // Polling the inbox counts as activity, since a game may stay open for days.
        Attendance.Note(call);
        mailbox.Put(new(MessageTypes.StarterPackInbox, "welcome", call.Player.Created, Letter.Welcome.Rewards) { Template = Letter.Welcome.Id });
        Circulars.Deliver(call, mailbox);
        ResultLetters.Deliver(call, mailbox);
        Passes.MailUnclaimedRewards(call, mailbox);
        WishRoutes.Deliver(call, mailbox);
        FairRoutes.SettleEarlierFairs(call);
        return mailbox;
    }

    static Response GetPage(Call call)
    {
        var mailbox = Filled(call);
        int count = int.TryParse(call.Query("count"), CultureInfo.InvariantCulture, out int wanted) && wanted is > 0 and < MaxPageSize ? wanted : MaxPageSize;
        var all = mailbox.All;
        return Show(call, mailbox, all.Skip(all.FindIndex(mail => mail.Id == call.Query("lastId")) + 1).Take(count));
    }

    static Response Show(Call call, Mailbox mailbox, IEnumerable<Mail> mails) =>
        Response.Success(new InboxResponse { TotalUnread = mailbox.Unread, Inbox = [.. mails.Select(mail => ToDto(call, mail))] });

    static UserMessageDto ToDto(Call call, Mail mail)
    {
        string details = ResultLetters.DetailsOf(call, mail);
        return new()
        {
            UserId = call.PlayerId, Guid = mail.Id, Sent = mail.Sent, Type = "message", IsRead = mail.Read is not null,
            ReadOn = mail.Read, IsRewardsClaimed = mail.Claimed is not null,
            Layout = mail.Layout, Content = details, DynamicContent = details,
            Rewards = [.. mail.Rewards], TemplateId = mail.Template, MessageType = (int)mail.Kind,
            ResultData = ResultLetters.Find(call, mail) is { } entry ? EntryRoutes.ToDto(call, entry, showScore: true) : null,
        };
    }

    static Response With(Call call, string? id, Func<Mailbox, Mail, Response> answer)
    {
        var mailbox = Mailbox.Of(call);
        return mailbox.Find(id) is { } mail ? answer(mailbox, mail) : Errors.General.EntityNotFound;
    }

    static Response Claim(Call call, string? id) => With(call, id, (mailbox, mail) =>
    {
        var claimed = mailbox.Claim(mail);
        if (claimed is not { Data: { } given }) return claimed;
        return Response.Success(new InboxRewardsResponse
        {
            Rewards = given.ToGrantedLineItemAdjustmentModels(),
            InventoryStatus = given.ToInventoryResponse(),
            Profile = ProfileRoutes.Find(call, call.PlayerId),
        });
    });
}
