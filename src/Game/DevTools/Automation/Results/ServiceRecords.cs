using System.Net;

namespace Aldervane.Torvane;

// Messages between the automation agent and its service.

public sealed record RunResultLog(string RunId, string ClientId, List<string> LogMessages);
public readonly record struct StructuredLog(string Condition, int Type, float Time, string StackTrace);
public sealed record StructuredLogRequest(string RunId, string ClientId, string Logs);
public sealed record StoreTestRequest(string ProductName, string TestName, string Content);
public sealed record TorvaneTestSettingDto(string Key, string Value);
public sealed record WendrelResponse(HttpStatusCode HttpStatusCode, string? Error);
public sealed record DownloadResult(TorvaneTest? DownloadedTest, bool IsNetworkError, bool IsHttpError, string? ErrorMessage, long ResponseCode);
