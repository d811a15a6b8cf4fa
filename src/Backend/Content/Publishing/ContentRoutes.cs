using Microsoft.AspNetCore.Http;

namespace Hollyrest.Backend.Content;

static class ContentRoutes
{
    public const string Folder = "content";

    public static void MapContent(this IEndpointRouteBuilder server)
    {
        var publication = server.Service<Publication>();
        server.MapGet($"{Folder}/{{**path}}", async (CancellationToken gone, string path = "") =>
            await publication.Find(path).WaitAsync(gone) is { } file ? Results.File(file, "application/octet-stream") : Results.NotFound());
    }
}
