namespace Hollyrest.Backend.Neighbours;

/// When neighbours were last there. Some look in every few hours, some every few days, and whoever does something is there at that moment.
static class Sightings
{
    public static void Prepare(Database data) =>
        data.Run($"CREATE TABLE IF NOT EXISTS Sightings (Neighbour INTEGER PRIMARY KEY, Time TEXT NOT NULL)");

    /// Somebody does something that players hear of, now or earlier. Players are noted by their own calls.
    public static void Note(Call call, int who, DateTime? at = null)
    {
        if (Neighbour.Find(who) is null) return;
        // What was noted while the clock was ahead doesn't count.
        call.Data.Run(
            $"""
            INSERT INTO Sightings (Neighbour, Time) VALUES ({who}, {at ?? call.Now})
            ON CONFLICT DO UPDATE SET Time = excluded.Time WHERE Time < excluded.Time OR Time > {call.Now}
            """);
    }

    public static DateTime LastOf(Call call, Neighbour neighbour)
    {
        var visit = LastVisit(neighbour.Id, call.Now);
        var deed = call.Data.One($"SELECT Time FROM Sightings WHERE Neighbour = {neighbour.Id} AND Time <= {call.Now}", static row => row.GetDateTime(0));
        return deed > visit ? deed : visit;
    }

    static DateTime LastVisit(int neighbour, DateTime now)
    {
        var rhythm = TimeSpan.FromMinutes(100 + neighbour * 37 % 1900);
        return now - TimeSpan.FromTicks((now.Ticks + neighbour * TimeSpan.TicksPerHour) % rhythm.Ticks);
    }
}
