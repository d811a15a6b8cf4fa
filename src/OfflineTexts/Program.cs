using System.Text.Json;
using SharedModel;

// Runs with every build of the game, and writes a file with the texts for each language. The game reads one at its start, long before its database is
// available.
string folder = Directory.CreateDirectory(args[0]).FullName;
foreach (string language in GameText.Languages)
    File.WriteAllText(Path.Combine(folder, $"client_strings_{language}.json"), JsonSerializer.Serialize(GameText.In(language)));

// Lists the special characters of each language, to check whether a font has them.
File.WriteAllLines(Path.Combine(folder, "SpecialCharacters.csv"), GameText.Languages.Select(ToRow).Prepend("Language,Letters"));

static string ToRow(string language) =>
    $"{language},{string.Join(' ', GameText.In(language).Values.SelectMany(static text => text).Where(static letter => letter > '~').Distinct().Order())}";
