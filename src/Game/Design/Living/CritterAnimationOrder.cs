namespace Hollyrest;

public enum CritterAnimationOrder { Random, RoundRobin, PingPong }
