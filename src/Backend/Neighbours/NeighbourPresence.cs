namespace Hollyrest.Backend.Neighbours;

/// Tells when neighbours were last online. They visit at regular intervals of up to 33 hours, and are online whenever they do something.
static class NeighbourPresence
{
    public static void Prepare(Database data) =>
        data.Run($"CREATE TABLE IF NOT EXISTS Sightings (Neighbour INTEGER PRIMARY KEY, Time TEXT NOT NULL)");

    /// Records that a neighbour was online. Players are ignored, since their own calls tell when they were.
    public static void Note(Call call, int who, DateTime? at = null)
    {
        if (Neighbour.Find(who) is null) return;
        // Times in the future were recorded while the clock was ahead, and are replaced.
        call.Data.Run(
            $"""
            INSERT INTO Sightings (Neighbour, Time) VALUES ({who}, {at ?? call.Now})
            ON CONFLICT DO UPDATE SET Time = excluded.Time WHERE Time < excluded.Time OR Time > {call.Now}
            """);
    }

    public static DateTime LastOnline(Call call, Neighbour neighbour)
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
