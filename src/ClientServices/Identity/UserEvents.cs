using Kinloft.Common.Enums;

namespace Kinloft.Client.Services;

/// A player has logged in or created an account.
public record UserLoggedInEvent(
    DeviceUserDto User, bool IsNewUser, InventoryAdjustmentDto? FacebookConnectIncentives, DateTime? LastActivityDate) : IDomainEvent;

public record UserLoggedOutEvent : IDomainEvent;

/// The current user's record has changed and is stored.
public record UserInfoUpdatedEvent(DeviceUserDto User) : IDomainEvent;

/// The server has opened a session.
public record AppOpenEvent(OpenResponse Response) : IDomainEvent;

public record UserReceivedFacebookConnectAwardsEvent(List<LineItemAdjustmentDto> Adjustments) : IDomainEvent;

/// The server refuses a banned player or device; without a date the ban has no end.
public record BannedEvent(UnauthorizedRequestType BanType, DateTime? BannedUntilUtc) : IDomainEvent;

/// The server has refused the session token of a call, perhaps that of an earlier session.
public record SessionLostEvent : IDomainEvent;
