using Kinloft.Common.Modules.Buffs;

namespace Kinloft.Client.Services;

public record ActiveBuffsChangedDomainEvent(IReadOnlyList<UserBuffDto> BuffsActivated, IReadOnlyList<UserBuffDto> BuffsDeactivated) : IDomainEvent;
