namespace Hollyrest;

/// Begins the feed: what is open now.
public class MainFeedHeaderLayout : FeedHeaderLayout;
