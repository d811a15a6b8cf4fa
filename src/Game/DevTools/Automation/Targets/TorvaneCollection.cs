namespace Aldervane.Torvane;

/// Marks a list whose items test commands can find by index.
public class TorvaneCollection : Component
{
    static readonly List<Type> collectionTypes = [];

    /// Registers a component type whose objects count as lists, too.
    public static void RegisterCollectionType(Type type)
    {
        if (!collectionTypes.Contains(type)) collectionTypes.Add(type);
    }

    /// Returns the list that the object is or belongs to; null if there is none.
    public static Component? FindCollectionParent(SceneObject sceneObject) =>
        sceneObject.Above<TorvaneCollection>()
            ?? collectionTypes.Select(type => FindAncestor(sceneObject, type)).FirstOrDefault(static found => found is not null);

    static Component? FindAncestor(SceneObject? item, Type type)
    {
        for (; item is not null; item = item.Parent)
            if (item.Components.FirstOrDefault(type.IsInstanceOfType) is { } found) return found;
        return null;
    }
}

/// Marks an item of a list that can be found by index.
public class CollectionItemIndexTag : Component
{
    /// Index of the item's row in the list, from 1 on; -1 if the list doesn't contain it.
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
    /// Returns the item at this index among the active ones, from 1 on.
    public static SceneObject? GetIndexedCollectionItem(SceneObject collectionRoot, int targetIndex) =>
        targetIndex <= 0 ? null : collectionRoot.AllBelow<CollectionItemIndexTag>().ElementAtOrDefault(targetIndex - 1)?.Object;
}
