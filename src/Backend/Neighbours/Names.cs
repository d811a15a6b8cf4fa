namespace Hollyrest.Backend.Neighbours;

static class Names
{
    static readonly string[] first =
    [
        "Marigold", "Theo", "Ingrid", "Rafael", "Noor", "Hazel", "Otis", "Camille", "Kenji", "Wren", "Amara",
        "Linus", "Paloma", "Bram", "Yuki", "Odette", "Silas", "Priya", "Fergus", "Luz",
        "Matilda", "Emeka", "Saskia", "Dario", "Ivy", "Tobias", "Leila", "Rowan", "Chiara", "Anselm",
        "Juniper", "Mateo", "Freya", "Idris", "Colette", "Hugo", "Sunniva", "Pavel", "Esme", "Tariq",
        "Greta", "Basil", "Nadia", "Caspian", "Rosalind", "Jonas", "Zadie", "Milo", "Agnes", "Ravi", "Clementine",
        "Oskar", "Mei", "Barnaby", "Salma", "Emil", "Philippa", "Diego", "Signe", "Arthur",
    ];

    static readonly string[] last =
    [
        "Finch", "Okafor", "Lindqvist", "Moreno", "Thorne", "Bellamy", "Sato", "Dubois", "Ashdown", "Vega",
        "Hartwell", "Rahman", "Novak", "Larkin", "Costa", "Weber", "Quill", "Iyer", "Meadows",
        "Bianchi", "Holm", "Fairweather", "Nakamura", "Pereira", "Birch", "Adler", "Haddad", "Nightingale",
        "Kowalski", "Brook", "Laurent", "Mbeki", "Applegate", "Santos", "Winterbourne", "Chen", "Rossi",
    ];

    /// Returns the name of a neighbour. The lengths of both lists are coprime, so no name repeats before all combinations are used.
    public static string Of(int number) => $"{first[number % first.Length]} {last[number % last.Length]}";
}
