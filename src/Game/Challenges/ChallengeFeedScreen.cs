namespace Hollyrest;

/// Where the game begins: the challenges that are open now.
public class ChallengeFeedScreen : Panel;
