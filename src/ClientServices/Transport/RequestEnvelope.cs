namespace Kinloft.Client.Services;

/// URL, headers and signature of one request. Retries reuse them with the same nonce, by which the server recognises a repeated request.
sealed class RequestEnvelope
{
    RequestEnvelope(string url, Dictionary<string, string> headers) => (Url, Headers) = (url, headers);

    public string Url { get; }
    public Dictionary<string, string> Headers { get; }

    public static RequestEnvelope Build(NetworkRequest request)
    {
        string mimeType = CommonServiceFactory.GetService<ISerializer>().MimeType;
        string query = GetQueryString(request);
        var headers = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase) { ["Accept"] = mimeType, ["Content-Type"] = mimeType };
        foreach (var (name, value) in NetworkService.DefaultHeaders.Concat(request.Headers ?? [])) headers[name] = value;
        if (ClientIdentifier.IsTemporaryOfflineUser) headers[NetworkService.ClientIdHeaderKey] = ClientIdentifier.ClientId ?? "";
        headers[NetworkService.SignatureHeaderKey] = Sign(request, query, headers.GetValueOrDefault(NetworkService.SessionTokenHeaderKey));
        return new($"{NetworkService.BaseUrl}/{request.MethodName}?{query}", headers);
    }

    /// Returns the query string. The request's own parameters override the device's parameters of the same name.
    internal static string GetQueryString(NetworkRequest request)
    {
        // Summer time may have begun since the device was described.
        if (NetworkService.DefaultQueryString?.Contains($"&c_utc_offset={DeviceInfo.Instance.UtcOffsetInMinutes}&") == false)
            NetworkService.UpdateDefaultQueryString();
        string query = $"{NetworkService.DefaultQueryString}&c_nonce={Guid.NewGuid()}";
        if (request.QueryParams is null) return query;
        var own = request.QueryParams.ToDictionary(static pair => pair.Key, static pair => Uri.EscapeDataString(pair.Value ?? ""));
        var pairs = query.Split('&').Select(pair =>
        {
            string name = pair.Split('=')[0];
            return name.StartsWith("c_", StringComparison.Ordinal) && own.Remove(name, out string? value) ? $"{name}={value}" : pair;
        }).ToList();
        return $"{string.Join('&', pairs)}&{string.Join('&', own.Select(static pair => $"{Uri.EscapeDataString(pair.Key)}={pair.Value}"))}";
    }

    static string Sign(NetworkRequest request, string query, string? sessionToken)
    {
        bool encrypted = bool.TryParse(request.Headers?.GetValueOrDefault(CommonConstants.Api.EncryptedHeaderKey), out bool value) && value;
        string message = RequestSigningUtility.BuildMessageString(
            request.Method.ToString(), request.MethodName, query, encrypted, request.Content, 0, request.Content?.Length ?? 0);
        string key = RequestSigningUtility.DeriveSigningKey(sessionToken ?? RequestSigningUtility.GetDefaultSessionToken());
        return RequestSigningUtility.ComputeSignature(key, message);
    }
}
