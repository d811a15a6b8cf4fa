using System.Globalization;
using Hollyrest.Backend.Players;
using Microsoft.AspNetCore.Http;
using Stage;

namespace Hollyrest.Backend.Challenges;

static class AlbumRoutes
{
    const string Folder = "renders";

    /// Stands in the address of a garden without items. This one needs no signature.
    const string Nothing = "0";

    public static void MapAlbum(this IEndpointRouteBuilder server)
    {
        var album = server.Service<Album>();
        // The key for signatures is stored, so that addresses stay valid after a restart of the server.
        server.Data.Run($"CREATE TABLE IF NOT EXISTS Keys (Name TEXT PRIMARY KEY, Value TEXT NOT NULL)");
        server.Data.Run($"INSERT OR IGNORE INTO Keys (Name, Value) VALUES ({Folder}, {Secret.New()})");
        album.Key = server.Data.One($"SELECT Value FROM Keys WHERE Name = {Folder}", static row => row.GetString(0))!;

        server.MapGet($"{Folder}/{{garden:int}}/{{size:int}}/{{things}}.jpg", async (
            int garden, int size, string things, CancellationToken gone, bool sharing = false, float dss = 0) =>
        {
            string named = things.Split('_')[0];
            if (things != Nothing && things != album.Sign(garden, named)) return Results.NotFound();
            int[] items = [.. named.Split('-').Select(static item => int.Parse(item, CultureInfo.InvariantCulture))];
            try
            {
                if (await album.Find(garden, size, items).WaitAsync(gone) is not { } file) return Results.NotFound();
                return sharing
                    ? Results.Bytes(SharedPicture.Draw(await File.ReadAllBytesAsync(file, gone), dss), "image/jpeg")
                    : Results.File(file, "image/jpeg");
            }
            catch (PlatformNotSupportedException exception)
            {
                Output.Info(exception.Message);
                return Results.StatusCode(StatusCodes.Status503ServiceUnavailable);
            }
        });
    }

    /// Address of an entry's picture, in which the game fills in the size. It contains the items and is signed, so that nobody can have other gardens rendered.
    public static string GetPictureUrl(this Call call, Entry entry) =>
        $"http://{call.Host}/{Folder}/{entry.Setting.Id}/{{SIZE}}/{call.Service<Album>().Sign(entry.Setting.Id, string.Join('-', entry.Items))}.jpg"
            + (entry.PictureTime == default ? "" : $"?t={new DateTimeOffset(entry.PictureTime, TimeSpan.Zero).ToUnixTimeSeconds()}");
}
