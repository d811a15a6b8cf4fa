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
using Hollyrest.Backend.Offers;
using Hollyrest.Backend.Operations;
using Hollyrest.Backend.Pages;
using Hollyrest.Backend.Plants;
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
        publication = new(contentFolder ?? Path.Combine(Path.GetDirectoryName(dataFile)!, "content"));
        album = new(Path.Combine(publication.Folder, "gardens"), photographer);
        builder.Services
            .AddSingleton<IHostLifetime, SilentLifetime>()
            .AddSingleton(Data)
            .AddSingleton(Clock)
            .AddSingleton(Pushes)
            .AddSingleton(Intentions)
            .AddSingleton(publication)
            .AddSingleton(album)
            .AddSingleton(keys)
            .AddSingleton(new Passwords(Clock))
            .AddSingleton(new PhoneCodes(Clock));
        server = builder.Build();

        var batches = new Batches();
        server.Use(OpenOrClosed);
        server.UseWebSockets(new() { KeepAliveInterval = longestSilence, KeepAliveTimeout = longestSilence });
        server.Use(batches.Enter);
        server.UseRouting();
        server.Use(new CallGate(Data, Clock, Pushes).Pass);

        using var preparation = Data.Begin();
        StoredAnswers.Prepare(Data, Clock.Now);
        Player.Prepare(Data);
        Bans.Prepare(Data);
        Intentions.Prepare(Data);
        Sightings.Prepare(Data);
        batches.Map(server);
        server.MapGet("clientcheck", static () => "");

        // Each feature adds its tables and routes, and names there what it needs.
        server.MapAchievements();
        server.MapAlbum();
        server.MapClubs();
        server.MapConfiguration();
        server.MapContent();
        server.MapDailyGifts();
        server.MapDeveloperMenu();
        server.MapEntries();
        server.MapFairs();
        server.MapFlags();
        server.MapFriends();
        server.MapGifts();
        server.MapInbox();
        server.MapInventory();
        server.MapInvites();
        server.MapItems();
        server.MapLeaderboards();
        server.MapLending();
        server.MapLevels();
        server.MapNotices();
        server.MapNursery();
        server.MapOffers();
        server.MapPages();
        server.MapPhones();
        server.MapPictures();
        server.MapPlayers();
        server.MapProfiles();
        server.MapProviders();
        server.MapPublisher();
        server.MapRealtime();
        server.MapSeasons();
        server.MapSeedRequests();
        server.MapStore();
        server.MapSupport();
        server.MapTitles();
        server.MapTop();
        server.MapTrees();
        server.MapVideos();
        server.MapVisits();
        server.MapVoting();
        server.MapWheel();
        server.MapWishes();
        if (LostSince is not null) Holdings.Outnumber(Data);
        addRoutes?.Invoke(server);
        server.MapFallback("{*route}", static http =>
            http.Response.Write(Errors.General.ApiDeprecated.WithMessage($"There is no route {http.Request.Method} {http.Request.Path}.")));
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
    public static LocalServer Start(
        int port, string dataFile, Action<IEndpointRouteBuilder>? addRoutes = null,
        string? contentFolder = null, IPhotographer? photographer = null)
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
        // Without its file, everything goes with what is open.
        bool isGone = !file.IsThere;
        if (isGone) file.KeepCopy();
        Data.Dispose();
        // Later than the last change, which shows that nothing is missing from it.
        if (!isGone) file.KeepCopy();
    }
}
