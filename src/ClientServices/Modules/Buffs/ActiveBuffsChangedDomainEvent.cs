using Kinloft.Common.Modules.Buffs;

namespace Kinloft.Client.Services;

/// Kinds of buffs that the player has now and hadn't before, and the other way round.
public record ActiveBuffsChangedDomainEvent(IReadOnlyList<UserBuffDto> BuffsActivated, IReadOnlyList<UserBuffDto> BuffsDeactivated) : IDomainEvent;
