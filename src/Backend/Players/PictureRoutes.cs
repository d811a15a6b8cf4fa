using System.Security.Cryptography;
using Hollyrest.Backend.Neighbours;
using Microsoft.AspNetCore.Http;
using SkiaSharp;
using Stage;

namespace Hollyrest.Backend.Players;

/// Routes for profile pictures. Uploads are decoded and encoded again, which removes all other data from the file; the pictures of neighbours are generated.
static class PictureRoutes
{
    const string Folder = "pictures", Neighbours = "neighbours";
    const int MinSize = 32, MaxSize = 512, MaxUploadSize = 2048;

    public static void MapPictures(this IEndpointRouteBuilder server)
    {
        var data = server.Data;
        data.Run($"CREATE TABLE IF NOT EXISTS Pictures (Player INTEGER PRIMARY KEY REFERENCES Players, Name TEXT NOT NULL UNIQUE, Bytes BLOB NOT NULL)");
        server.Put<ImageUpload>("me/picture", Show);
        server.Delete("me/picture", Remove);
        server.MapGet($"{Folder}/{{name}}/{{size:int}}", (string name, int size) => Find(data, name) is { } bytes
            ? Results.Bytes(Shrink(bytes, Math.Clamp(size, MinSize, MaxSize)), "image/jpeg")
            : Results.NotFound());
        server.MapGet($"{Folder}/{Neighbours}/{{id:int}}/{{size:int}}", (int id, int size) => Neighbour.Find(id) is { HasPicture: true }
            ? Results.Bytes(Draw(id, Math.Clamp(size, MinSize, MaxSize)), "image/jpeg")
            : Results.NotFound());
    }

    static Response<UserPicture> Show(Call call, ImageUpload request)
    {
        if (request.ImageStream is not { Length: > 0 } bytes) return Errors.Users.NullImageStream;
        string hash = Convert.ToBase64String(SHA256.HashData(bytes));
        if (call.Outside(hash, () => Reencode(bytes)) is not { } drawn)
            return Errors.General.ParameterValidationFailed.WithMessage("A square picture is asked for, and no giant.");
        // Cache busting: each upload gets a new address, because clients cache pictures by address.
        call.Data.Run(
            $"""
            INSERT INTO Pictures (Player, Name, Bytes) VALUES ({call.PlayerId}, {Secret.New()[..32]}, {drawn})
            ON CONFLICT (Player) DO UPDATE SET Name = excluded.Name, Bytes = excluded.Bytes
            """);
        return Tell(call)!;
    }

    /// Sends the player's current picture to all his devices, and returns it.
    static UserPicture? Tell(Call call)
    {
        var picture = Of(call, call.PlayerId);
        call.Push(new UserPictureUpdatedEvent { UserId = call.PlayerId, Pictures = picture });
        return picture;
    }

    static byte[]? Reencode(byte[] bytes)
    {
        using var picture = Picture.TryRead(bytes, MaxUploadSize * MaxUploadSize);
        return picture is not null && picture.Width == picture.Height ? picture.ToJpeg() : null;
    }

    static Response<UserPicture> Remove(Call call)
    {
        call.Data.Run($"DELETE FROM Pictures WHERE Player = {call.PlayerId}");
        return Tell(call) ?? new UserPicture();
    }

    /// Addresses of a player's picture in all sizes, or null if he has none.
    public static UserPicture? Of(Call call, int player)
    {
        string? name = Neighbour.Find(player) is { } neighbour
            ? neighbour.HasPicture ? $"{Neighbours}/{player}" : null
            : call.Data.One($"SELECT Name FROM Pictures WHERE Player = {player}", static row => row.GetString(0));
        if (name is null) return null;
        return new() { Small = Address(64), Medium = Address(128), Large = Address(256), XLarge = Address(384), XXLarge = Address(MaxSize) };

        string Address(int size) => $"http://{call.Host}/{Folder}/{name}/{size}";
    }

    static byte[]? Find(Database data, string name)
    {
        using var turn = data.Begin();
        return data.One($"SELECT Bytes FROM Pictures WHERE Name = {name}", static row => row.GetFieldValue<byte[]>(0));
    }

    static byte[] Draw(int neighbour, int size)
    {
        string seed = $"{neighbour}";
        using var surface = SKSurface.Create(new SKImageInfo(size, size));
        surface.Canvas.Clear(AvatarLook.For(seed).Ground);
        new Portrait { Seed = seed }.Draw(surface.Canvas, SKRect.Create(size, size));
        using var jpeg = surface.Snapshot().Encode(SKEncodedImageFormat.Jpeg, 90);
        return jpeg.ToArray();
    }

    static byte[] Shrink(byte[] bytes, int size)
    {
        using var whole = Picture.Read(bytes);
        using var small = whole.Resize(size, size);
        return small.ToJpeg();
    }
}
