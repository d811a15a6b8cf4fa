using System.Globalization;
using System.Net;
using Hollyrest.Backend.Achievements;
using Hollyrest.Backend.Ads;
using Hollyrest.Backend.Challenges;
using Hollyrest.Backend.Clubs;
using Hollyrest.Backend.Configuration;
using Hollyrest.Backend.Content;
using Hollyrest.Backend.Coop;
using Hollyrest.Backend.DailyGifts;
using Hollyrest.Backend.Economy;
using Hollyrest.Backend.Friends;
using Hollyrest.Backend.Gifts;
using Hollyrest.Backend.Inbox;
using Hollyrest.Backend.Invites;
using Hollyrest.Backend.Leaderboards;
using Hollyrest.Backend.Levels;
using Hollyrest.Backend.Neighbours;
using Hollyrest.Backend.Notices;
using Hollyrest.Backend.Plants;
using Hollyrest.Backend.Operations;
using Hollyrest.Backend.Offers;
using Hollyrest.Backend.Pages;
using Hollyrest.Backend.Players;
using Hollyrest.Backend.Providers;
using Hollyrest.Backend.Publisher;
using Hollyrest.Backend.Realtime;
using Hollyrest.Backend.Seasons;
using Hollyrest.Backend.Store;
using Hollyrest.Backend.Support;
using Hollyrest.Backend.Telephone;
using Hollyrest.Backend.Trees;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;
using Microsoft.Extensions.Logging;
using Stage;

namespace Hollyrest.Backend;

/// The server that the game talks to, on the player's own machine and for nobody else.
public sealed class LocalServer : IDisposable
{
    const int LargestBody = 8 << 20;

    /// In bytes a second.
    const int SlowestBody = 100_000;
    const int MaintenanceStatus = 569;

    static readonly TimeSpan longestSilence = TimeSpan.FromSeconds(30), betweenCopies = TimeSpan.FromMinutes(15);

    readonly WebApplication server;
    readonly DatabaseFile file;
    readonly Publication publication;
    readonly Album album;
    Task copying = Task.CompletedTask, clearing = Task.CompletedTask, living = Task.CompletedTask;

    LocalServer(int port, string dataFile, Action<IEndpointRouteBuilder>? addRoutes, string? contentFolder, IPhotographer? photographer)
    {
        file = new(dataFile);
        Data = file.Open();
        var builder = WebApplication.CreateSlimBuilder();
        var keys = new RealtimeKeys(builder.Configuration);
        Pushes = new(keys);
        Controls = new(Data, Clock, Pushes);
        Intentions = new(Data, Clock, Pushes);

        builder.Logging.ClearProviders();
        builder.WebHost.UseUrls($"http://127.0.0.1:{port}");
        builder.WebHost.ConfigureKestrel(static kestrel =>
        {
            kestrel.Limits.MaxRequestBodySize = LargestBody;
            kestrel.Limits.MinRequestBodyDataRate = new(SlowestBody, TimeSpan.FromSeconds(10));
        });
        builder.Services.AddSingleton<IHostLifetime, SilentLifetime>();
        builder.Services.AddSingleton(keys);
        builder.Services.AddSingleton(Intentions);
        builder.Services.AddSingleton(new Passwords(Clock));
        builder.Services.AddSingleton(new PhoneCodes(Clock));
        publication = new(contentFolder ?? Path.Combine(Path.GetDirectoryName(dataFile)!, "content"));
        builder.Services.AddSingleton(publication);
        album = new(Path.Combine(publication.Folder, "gardens"), photographer);
        builder.Services.AddSingleton(album);
        server = builder.Build();

        var batches = new Batches();
        server.Use(OpenOrClosed);
        server.UseWebSockets(new() { KeepAliveInterval = longestSilence, KeepAliveTimeout = longestSilence });
        server.Use(batches.Enter);
        server.UseRouting();
        server.Use(new CallGate(Data, Clock, Pushes).Pass);

        using var preparation = Data.Begin();
        StoredAnswers.Prepare(Data, Clock.Now);
        batches.Map(server);
        server.MapGet("clientcheck", static () => "");
        server.MapPages();

        // Each feature adds its tables and routes.
        server.MapPlayers(Data);
        server.MapProfiles(Data);
        server.MapPictures(Data);
        server.MapFlags(Data);
        Bans.Prepare(Data);
        server.MapConfiguration(Data);
        server.MapContent(publication);
        server.MapInventory(Data);
        server.MapItems();
        server.MapTitles(Data);
        server.MapLevels(Data);
        server.MapStore(Data);
        server.MapEntries(Data);
        server.MapAlbum(Data, album);
        server.MapTop();
        server.MapVoting(Data);
        server.MapInbox(Data);
        server.MapLeaderboards();
        server.MapRealtime(Pushes, keys, server.Lifetime.ApplicationStopping);
        server.MapProviders(Data);
        Intentions.Prepare(Data);
        server.MapInvites(Data, Intentions);
        server.MapPhones(Data);
        server.MapNursery(Data);
        server.MapSeedRequests(Data, Intentions);
        server.MapClubs(Data);
        server.MapFriends(Data, Intentions);
        server.MapLending(Data, Intentions);
        server.MapFairs(Data, Intentions);
        server.MapGifts(Data, Intentions);
        server.MapWheel(Data);
        server.MapAchievements(Data);
        server.MapNotices(Data);
        server.MapSeasons(Data);
        server.MapTrees(Data, Intentions);
        server.MapDailyGifts(Data);
        server.MapOffers(Data);
        server.MapVideos(Data);
        server.MapVisits();
        server.MapWishes(Data);
        server.MapPublisher(Data, Clock);
        server.MapSupport(Data, Clock);
        server.MapDeveloperMenu(Clock, Pushes);
        addRoutes?.Invoke(server);
        server.MapFallback("{*route}", static http => http.Response.Write(Errors.General.ApiDeprecated.WithMessage($"There is no route {http.Request.Method} {http.Request.Path}.")));
        Data.Seal();
        preparation.Commit();
    }

    internal Database Data { get; }
    internal Intentions Intentions { get; }

    public Clock Clock { get; } = new();
    public Pushes Pushes { get; }
    public Controls Controls { get; }

    /// <inheritdoc cref="DatabaseFile.LostSince"/>
    public DateTime? LostSince => file.LostSince;

    public string Address => server.Urls.First();

    /// Port 0 takes any that is free. Content is kept beside the file, unless several servers share a folder for it.
    public static LocalServer Start(int port, string dataFile, Action<IEndpointRouteBuilder>? addRoutes = null, string? contentFolder = null, IPhotographer? photographer = null)
    {
        var started = new LocalServer(port, dataFile, addRoutes, contentFolder, photographer);
        try
        {
            Task.Run(() => started.server.StartAsync()).GetAwaiter().GetResult();
            // Asked for now: a server that closes at once has none left for tasks that begin later.
            var stopping = started.server.Lifetime.ApplicationStopping;
            started.copying = Task.Run(() => started.file.KeepCopies(betweenCopies, stopping));
            started.living = Task.Run(() => started.Intentions.Live(stopping));
            return started;
        }
        catch
        {
            started.Dispose();
            throw;
        }
    }

    /// So that players needn't wait for what they haven't seen yet. What nobody looks at any more makes room for it.
    public void MakeContent()
    {
        var stopping = server.Lifetime.ApplicationStopping;
        clearing = Task.Run(ClearOldPictures);
        _ = Make();

        async Task Make()
        {
            await clearing;
            await publication.MakeAll(Clock.Now, stopping);
        }
    }

    void ClearOldPictures()
    {
        try
        {
            List<Entry> own;
            using (Data.Begin()) own = new Entries(Data, Clock.Now).OfPlayers;
            album.ClearOld(own);
        }
        catch (Exception exception) { Output.Exception(exception, "Old pictures of gardens stay for now"); }
    }

    async Task OpenOrClosed(HttpContext http, RequestDelegate next)
    {
        http.Response.Headers.Date = Clock.Told.ToString("R", CultureInfo.InvariantCulture);
        if (IsFromElsewhere(http.Request))
        {
            http.Response.StatusCode = StatusCodes.Status403Forbidden;
            return;
        }
        if (Controls.MaintenanceMessage is { } message)
        {
            await http.Response.Write(new Error(Errors.General.Maintenance.ErrorCode, message, (HttpStatusCode)MaintenanceStatus, null));
            return;
        }
        try { await next(http); }
        catch (Exception exception) when (exception is not BadHttpRequestException && !http.RequestAborted.IsCancellationRequested)
        {
            // The address itself may hold a secret.
            Output.Exception(exception, $"The server can't answer {http.GetEndpoint()?.DisplayName ?? "a call"}");
            throw;
        }
    }

    /// From a page of the web that is open in the player's browser. The page's own name may lead to this machine by now. With a plain GET, browsers
    /// don't say where it comes from: such a route changes nothing, or asks for a signature or a key.
    static bool IsFromElsewhere(HttpRequest request) =>
        request.Host.Host is not ("127.0.0.1" or "localhost") || request.Headers.Origin is { Count: > 0 } origin && origin != $"http://{request.Host}";

    public void Dispose()
    {
        Task.Run(async () =>
        {
            await server.StopAsync();
            await server.DisposeAsync();
        }).GetAwaiter().GetResult();
        copying.Wait();
        // What is still being made is given up: the player may be waiting for the next game, and a file is there whole or not at all.
        clearing.Wait();
        living.Wait();
        Data.Dispose();
        // Later than the last change, which shows that nothing is missing from it.
        file.KeepCopy();
    }
}
