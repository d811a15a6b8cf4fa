using MessagePack;

namespace Aldervane.Analytics.Models;

/// Serialises events. To save space, an event with the name and keys of an earlier one only contains that one's index and the parameters that differ.
static class EventWriter
{
    public static void Write(ref MessagePackWriter writer, IReadOnlyList<Event> events)
    {
        var firsts = new Dictionary<string, int>();
        writer.WriteArrayHeader(events.Count);
        for (int i = 0; i < events.Count; i++)
        {
            string kind = string.Join('\n', events[i].Parameters.Keys.Order(StringComparer.Ordinal).Prepend(events[i].Name));
            if (firsts.TryGetValue(kind, out int first)) Write(ref writer, events[i], first, events[first].Parameters);
            else
            {
                firsts[kind] = i;
                Write(ref writer, events[i], 0, null);
            }
        }
    }

    static void Write(ref MessagePackWriter writer, Event one, int first, Dictionary<string, object?>? known)
    {
        writer.WriteArrayHeader(6);
        writer.Write(new DateTimeOffset(one.Time).ToUnixTimeMilliseconds());
        writer.Write((int)one.Priority);
        writer.Write((int)one.Type);
        writer.Write(known is null ? one.Name : null);
        writer.Write(first);
        var news = one.Parameters.Where(parameter => known is null || !Equals(parameter.Value, known[parameter.Key])).ToList();
        writer.WriteMapHeader(news.Count);
        foreach (var (key, value) in news)
        {
            writer.Write(key);
            Write(ref writer, value);
        }
    }

    static void Write(ref MessagePackWriter writer, object? value)
    {
        switch (value)
        {
            case null: writer.WriteNil(); break;
            case bool flag: writer.Write(flag); break;
            case string text: writer.Write(text); break;
            case byte[] bytes: writer.Write(bytes); break;
            case float number: writer.Write(number); break;
            case double number: writer.Write(number); break;
            case ulong number: writer.Write(number); break;
            case char letter: writer.Write((ulong)letter); break;
            default: writer.Write(Convert.ToInt64(value)); break;
        }
    }
}
