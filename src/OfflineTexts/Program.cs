using System.Text.Json;
using SharedModel;

// Runs whenever the game is built. At its start the game reads one file in the player's language, long before it has a database.
string folder = Directory.CreateDirectory(args[0]).FullName;
foreach (string language in GameText.Languages)
    File.WriteAllText(Path.Combine(folder, $"client_strings_{language}.json"), JsonSerializer.Serialize(GameText.In(language)));

// Letters that a font may lack, for whoever looks.
File.WriteAllLines(Path.Combine(folder, "SpecialCharacters.csv"), GameText.Languages.Select(ToRow).Prepend("Language,Letters"));

static string ToRow(string language) =>
    $"{language},{string.Join(' ', GameText.In(language).Values.SelectMany(static text => text).Where(static letter => letter > '~').Distinct().Order())}";
