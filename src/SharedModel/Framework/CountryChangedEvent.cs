namespace Kinloft.Common.Modules.Device;

public class CountryChangedEvent : IDomainEvent
{
    public int UserId { get; set; }
    public string? OldCountryCode { get; set; }
    public string? NewCountryCode { get; set; }
    public bool OnlyClubUpdate { get; set; }
}
