using System.Globalization;
using Microsoft.AspNetCore.Http;
using Stage;

namespace Hollyrest.Backend.Challenges;

static class AlbumRoutes
{
    const string Folder = "renders";

    public static void MapAlbum(this IEndpointRouteBuilder server, Album album) => server.MapGet($"{Folder}/{{garden:int}}/{{size:int}}/{{things}}.jpg", async (int garden, int size, string things) =>
    {
        var items = new List<int>();
        foreach (string text in things.Split('-'))
            if (int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out int item)) items.Add(item);
            else return Results.NotFound();
        try { return await album.Find(garden, size, items) is { } file ? Results.File(file, "image/jpeg") : Results.NotFound(); }
        catch (PlatformNotSupportedException exception)
        {
            Output.Info(exception.Message);
            return Results.StatusCode(StatusCodes.Status503ServiceUnavailable);
        }
    });

    /// The address says what stands in the garden. The game fills in the size.
    public static string PictureOf(this Call call, Entry entry) =>
        $"http://{call.Host}/{Folder}/{entry.Setting.Id}/{{SIZE}}/{string.Join('-', entry.Items)}.jpg" + (entry.Pictured == default ? "" : $"?t={new DateTimeOffset(entry.Pictured, TimeSpan.Zero).ToUnixTimeSeconds()}");
}
