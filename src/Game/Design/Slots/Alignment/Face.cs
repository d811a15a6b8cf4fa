namespace Tollmere.Scene.SpawnerAlignment;

/// A side of the box around a slot or an item. The last two are the back again, at half its height and at its foot.
public enum Face { None, Top, Bottom, Left, Right, Front, Back, BackMiddle, BackBottom }
