using System.Globalization;

namespace Hollyrest.Backend.Operations;

/// Command line for the server's administration, in a terminal or in the game's console.
public sealed class ServerConsole(LocalServer server)
{
    public const string Help = """
        close MESSAGE | open           maintenance
        ban PLAYER [HOURS] | unban PLAYER
        ban-devices PLAYER [HOURS]
        end-sessions PLAYER
        delete PLAYER                  the account and all that belongs to it
        recover PLAYER                 tells the link that opens the account
        give PLAYER COMMODITY NUMBER   1_2 are coins; a negative number takes them away
        set NAME VALUE | unset NAME    a setting of the game
                                       set friends_feature_enable false, and from the next start there are no friends
        on FEATURE | off FEATURE       what the server lists as its own features; the game goes by its settings
        later HOURS                    moves the clock
        publish DOCUMENT | publish     what the publisher sets for all games, as JSON; the rest stays
        tune PLAYER|all TYPE KEY VALUE [TAG,TAG]
        untune PLAYER|all TYPE KEY [TAG,TAG]
                                       a setting of the publisher for one player, such as
                                       tune 1 AdsSupplyConfig ads_enabled false type_rewarded
        events [WORD] [NUMBER]         what players did, got and paid of late, or what has this word in its name
        installs                       what advertisers would hear of players
        push PLAYER [LINK] TEXT        a message to the player's device; hollyrest://… opens something
        questions                      what players have written to the support
        answer PLAYER TEXT             waits for the player at the help desk
        errors | forget-errors         what has gone wrong in games, and what came before it
        """;

    const int DefaultEventCount = 100;

    ServerControls Controls => server.Controls;

    /// Answers commands from the terminal until its input ends.
    public void Run()
    {
        while (Console.ReadLine() is { } line) Console.WriteLine(Answer(line));
    }

    public string Answer(string line) => Answer(line, out _);

    public string Answer(string line, out bool isDone)
    {
        isDone = true;
        try
        {
            string[] words = line.Split(' ', 3, StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
            if (words is ["help"]) return Help;
            if (words is ["recover", var player]) return $"hollyrest://account/recovery?s={Controls.CreateRecoverySecret(Number(player))}";
            if (words is ["events", .. var which]) return ListEvents(which);
            if (words is ["installs"]) return string.Join('\n', Controls.ListInstalls().Select(static one => $"{one}").DefaultIfEmpty("No installs"));
            if (words is ["errors"]) return ListErrors();
            if (words is ["questions"]) return ListQuestions();
            Execute(words);
            return "Done";
        }
        catch (Exception exception)
        {
            isDone = false;
            return exception is FormatException ? Help : exception.Message;
        }
    }

    /// Lists events with the newest last, so that they are next to the prompt.
    string ListEvents(string[] which)
    {
        int number = which.Length > 0 && int.TryParse(which[^1], CultureInfo.InvariantCulture, out int given) ? given : DefaultEventCount;
        var events = Controls.ListEvents(which.Length > 0 && which[0] != $"{number}" ? which[0] : "");
        return string.Join('\n', events.TakeLast(number).Select(static one => $"{one}").Append($"{Math.Min(number, events.Count)} of {events.Count} events"));
    }

    string ListQuestions() => Controls.ListQuestions() is { Count: > 0 } all
        ? string.Join('\n', all.Select(static one =>
            $"{one.Time:yyyy-MM-dd HH:mm} {one.Player} {(one.IsAnswer ? "was answered" : "asks")}: {one.Text.ReplaceLineEndings(" ")}").Concat(
            Controls.ListRatings() is { Count: > 0 } ratings ? [$"{ratings.Average():0.0} of 5 stars given {ratings.Count} times"] : []))
        : "No questions";

    string ListErrors()
    {
        var (errors, sessions) = (Controls.ListErrors(), Controls.CountSessions());
        string end = errors.Count == 0 ? "No errors" : $"Errors: {errors.Count}, none in {sessions.WithoutErrors} of {sessions.All} sessions";
        return string.Join('\n', errors.Select(static one => $"{one}").Append(end));
    }

    void Execute(string[] words)
    {
        switch (words)
        {
            case ["close", ..]: Controls.MaintenanceMessage = string.Join(' ', words[1..]); break;
            case ["open"]: Controls.MaintenanceMessage = null; break;
            case ["ban", var player, .. var hours]: Controls.Ban(Number(player), Until(hours)); break;
            case ["ban-devices", var player, .. var hours]: Controls.BanDevices(Number(player), Until(hours)); break;
            case ["unban", var player]: Controls.LiftBans(Number(player)); break;
            case ["end-sessions", var player]: Controls.EndSessions(Number(player)); break;
            case ["delete", var player]: Controls.Delete(Number(player)); break;
            case ["give", var player, var given] when given.Split(' ') is [var commodity, var quantity]:
                Controls.Give(Number(player), commodity, Number(quantity));
                break;
            case ["set", var name, var value]: Controls.SetSetting(name, value); break;
            case ["unset", var name]: Controls.SetSetting(name, null); break;
            case ["on", var feature]: Controls.SwitchFeature(feature, true); break;
            case ["off", var feature]: Controls.SwitchFeature(feature, false); break;
            case ["publish", ..]: Controls.Publish(string.Join(' ', words[1..])); break;
            case ["tune" or "untune", var player, var setting]:
                SetPlayerSetting(player == "all" ? null : Number(player), setting, isSet: words[0] == "tune");
                break;
            case ["answer", var player, var text]: Controls.AnswerQuestion(Number(player), text); break;
            case ["forget-errors"]: Controls.ClearErrors(); break;
            case ["push", var player, var text]:
                var (link, rest) = text.Split(' ', 2) is [var first, var after] && first.Contains("://") ? (first, after) : (null, text);
                if (!Controls.Push(Number(player), rest, link)) throw new ArgumentException($"Player {player} has no game open");
                break;
            case ["later", var hours]: server.Clock.Offset += TimeSpan.FromHours(Number(hours)); break;
            default: throw new FormatException();
        }
    }

    void SetPlayerSetting(int? player, string setting, bool isSet)
    {
        if (setting.Split(' ', 3) is not [var type, var key, .. var rest] || isSet && rest is []) throw new FormatException();
        string value = "", tags = string.Concat(rest);
        if (isSet)
        {
            // JSON values may contain blanks. Tags contain no brackets, so the value ends at the last one.
            int end = tags.LastIndexOfAny(['}', ']']) + 1;
            if (end == 0) end = tags.IndexOf(' ') is > 0 and var blank ? blank : tags.Length;
            (value, tags) = (tags[..end], tags[end..]);
        }
        Controls.SetPlayerSetting(player, type, key, isSet ? value : null, tags.Split([',', ' '], StringSplitOptions.RemoveEmptyEntries));
    }

    DateTime? Until(string[] hours) => hours is [var given] ? server.Clock.Now.AddHours(Number(given)) : null;

    static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);
}
