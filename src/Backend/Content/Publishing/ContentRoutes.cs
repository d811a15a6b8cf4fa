using Microsoft.AspNetCore.Http;

namespace Hollyrest.Backend.Content;

static class ContentRoutes
{
    public const string Folder = "content";

    public static void MapContent(this IEndpointRouteBuilder server)
    {
        var publication = server.Service<Publication>();
        server.MapGet($"{Folder}/{{**path}}", async (CancellationToken gone, string path = "") =>
            await publication.Find(path).WaitAsync(gone) is { } file ? Send(file) : Results.NotFound());
    }

    /// Race condition: the file may be replaced by a longer one during the response, so it is opened only once.
    static IResult Send(string file)
    {
        var content = new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete);
        return Results.File(content, "application/octet-stream", lastModified: File.GetLastWriteTimeUtc(file));
    }
}
