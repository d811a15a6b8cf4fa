using Hollyrest.Backend.Content;
using Verrow.Common.Constants;

namespace Hollyrest.Backend.Inbox;

/// Delivers the letters that all players get on certain days of the month.
static class Circulars
{
    public static void Deliver(Call call, Mailbox mailbox)
    {
        var month = call.Now.Date.AddDays(1 - call.Now.Day);
        foreach (var letter in Letter.All.Where(static letter => letter.Day > 0))
        {
            var day = month.AddDays(letter.Day - 1);
            if (call.Player.Created < day && day <= call.Now)
                mailbox.ReplaceUnread(new(MessageTypes.InboxMessage, $"{letter.Text} {month:yyyyMM}", day, letter.Rewards) { Template = letter.Id });
        }
    }
}
