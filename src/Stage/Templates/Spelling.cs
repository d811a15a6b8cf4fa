namespace Stage;

/// Suggests the most similar known word for a misspelt one.
static class Spelling
{
    /// A hint to end a message with, or nothing when no word comes close.
    public static string Hint(string wrong, IEnumerable<string> right)
    {
        var best = right.Distinct().Select(word => (Word: word, Distance: Distance(wrong.ToLowerInvariant(), word.ToLowerInvariant())))
            .OrderBy(one => one.Distance).FirstOrDefault((Word: "", Distance: int.MaxValue));
        return best.Distance <= Math.Max(wrong.Length > 3 ? 2 : 1, wrong.Length / 4) ? $" Did you mean \"{best.Word}\"?" : "";
    }

    /// Levenshtein distance: the number of letters to add, drop or replace.
    static int Distance(string a, string b)
    {
        var row = Enumerable.Range(0, b.Length + 1).ToArray();
        for (int i = 1; i <= a.Length; i++)
        {
            int diagonal = row[0];
            row[0] = i;
            for (int j = 1; j <= b.Length; j++)
                (diagonal, row[j]) = (row[j], Math.Min(Math.Min(row[j], row[j - 1]) + 1, diagonal + (a[i - 1] == b[j - 1] ? 0 : 1)));
        }
        return row[^1];
    }
}
