namespace Kinloft.Client.Services;

public enum NetworkRequestStatus
{
    Idling = 0,
    Deferred = 1,
    Underway = 2,
    WebRequestSent = 3,
    Cancelled = 4,
    Completed = 5,
}
