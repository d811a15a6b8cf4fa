using Hollyrest.Backend.Content;
using Verrow.Common.Constants;

namespace Hollyrest.Backend.Inbox;

/// Records when players were last active, and sends a letter to those who return after a long time.
static class Attendance
{
    static readonly TimeSpan longAbsence = TimeSpan.FromDays(14);

    public static void Note(Call call)
    {
        if (call.Player.LastActive < call.Now - longAbsence)
            Mailbox.Of(call).Put(
                new(MessageTypes.EngagementMessage, $"return {call.Now:yyyyMMdd}", call.Now, Letter.Return.Rewards) { Template = Letter.Return.Id });
        call.Data.Run($"UPDATE Players SET LastActive = {call.Now} WHERE Id = {call.PlayerId}");
    }
}
