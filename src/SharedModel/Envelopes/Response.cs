using ProtoBuf;

namespace Kinloft.Common;

/// The envelope around every answer of the server.
[ProtoContract]
public class Response
{
    [ProtoMember(1)] public Error? Error { get; set; }
    [ProtoMember(2)] public bool IsSuccess { get; set; } = true;
    [ProtoMember(3)] public string? Trace { get; set; }

    /// The revision of the server's configuration that made this answer.
    [ProtoMember(4)] public string? AutoConfigGitHash { get; set; }

    public static Response Success() => new();

    public static Response Failure(Error? error) => new() { Error = error, IsSuccess = false };

    public static Response<T> Success<T>(T? data) => new(data);

    /// The version stays null even if the data has one, so that no cache stores the data of a failure as current.
    public static Response<T> Failure<T>(Error? error, T? data = default) => new() { Error = error, IsSuccess = false, Data = data };

    public static implicit operator Response(Error error) => Failure(error);

    public Response<T> Cast<T>() => IsSuccess ? Success<T>(default) : Failure<T>(Error);
}

[ProtoContract]
public class Response<T> : Response
{
    public Response() { }

    public Response(T? value)
    {
        Data = value;
        Version = (value as IVersionedResponse)?.Version;
    }

    [ProtoMember(101)] public T? Data { get; set; }
    [ProtoMember(102)] public string? Version { get; set; }

    public Response ToResponse() => Error is null ? Success() : Failure(Error);

    public override string ToString() => $"[Response Error={Error} Data={Data}]";

    public static implicit operator T?(Response<T> response) => response.Data;

    public static implicit operator Response<T>(T? value) => Success(value);

    public static implicit operator Response<T>(Error error) => Failure<T>(error);
}
