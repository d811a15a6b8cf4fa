namespace Aldervane.Torvane;

/// Its object holds items that are found by their place.
public class TorvaneCollection : Component
{
    static readonly List<Type> collectionTypes = [];

    /// Components of the game that are lists as well.
    public static void RegisterCollectionType(Type type)
    {
        if (!collectionTypes.Contains(type)) collectionTypes.Add(type);
    }

    /// The nearest list that the object is, or stands in.
    public static Component? FindCollectionParent(SceneObject sceneObject) =>
        sceneObject.Above<TorvaneCollection>() ?? collectionTypes.Select(type => Above(sceneObject, type)).FirstOrDefault(static found => found is not null);

    static Component? Above(SceneObject? item, Type type)
    {
        for (; item is not null; item = item.Parent)
            if (item.Components.FirstOrDefault(type.IsInstanceOfType) is { } found) return found;
        return null;
    }
}

/// An item of a list.
public class CollectionItemIndexTag : Component
{
    /// The place, from 1 on, of what holds the item in the list; -1 when it isn't in there.
    public int ComputeIndex(TorvaneCollection? collection)
    {
        if (collection is null) return -1;
        var item = Object;
        while (item is not null && item.Parent != collection.Object) item = item.Parent;
        return item is null ? -1 : item.SiblingIndex + 1;
    }
}

public static class CollectionTargeting
{
    /// The item at this place, from 1 on, among those that show.
    public static SceneObject? GetIndexedCollectionItem(SceneObject collectionRoot, int targetIndex) =>
        targetIndex <= 0 ? null : collectionRoot.AllBelow<CollectionItemIndexTag>().ElementAtOrDefault(targetIndex - 1)?.Object;
}
