/*
 * Clones templates into the node tree and finds, names and moves nodes there. The variants differ
 * in what becomes of the copy's pose: most reset it below a parent, while the "Maintain" ones
 * leave it as the template has it. Those that take a path get their template from the loaded
 * layouts and return null if it is missing. CreateSingletonComponentObject builds on the others to
 * look for a component below a common root before it makes a new one.
 */
namespace TeeSurge;

/// <summary>Copies of templates below a parent, and things found among children.</summary>
public static class ObjectUtil
{
    public const string cSingletonRootObjectName = "_Singletons";

    /// <summary>A copy at the parent's origin.</summary>
    public static Node? AddChild(Node? pParent, Node? pTemplate)
    {
        if (!pTemplate) return null;
        var copy = EngineObject.Clone(pTemplate, pParent ? pParent : null);
        // Without a parent the copy keeps the pose of the template.
        if (pParent) ResetPose(copy);
        return copy;
    }

    /// <summary>A copy that keeps the template's place, on a canvas with its anchors and offsets.</summary>
    public static Node? AddChildMaintainLocalTran(Node? pParent, Node? pTemplate, int pSibilingIdx = -1)
    {
        if (!pTemplate) return null;
        var copy = EngineObject.Clone(pTemplate, pParent ? pParent : null);
        // A negative index, the default, leaves the copy at the place among its siblings that
        // cloning gave it.
        if (pSibilingIdx >= 0) copy.Place = pSibilingIdx;
        return copy;
    }

    public static Node? AddChildMaintainLocalRectTran(Node? pParent, Node? pTemplate) => AddChildMaintainLocalTran(pParent, pTemplate);

    public static T InstantiateComponentObject<T>(T pTemplate, Node? pParent = null) where T : Component
    {
        var copy = EngineObject.Clone(pTemplate, pParent);
        if (pParent) ResetPose(copy.Node);
        return copy;
    }

    public static T? InstantiateComponentObject<T>(string pPath) where T : Component
    {
        if (Layouts.Template(pPath) is { } template) return EngineObject.Clone(template).Get<T>();
        Logger.LogError("Cannot Load Prefab " + pPath);
        return null;
    }

    public static T InstantiatePopup<T>(T pTemplate, Node pParent) where T : Component
    {
        var copy = InstantiateComponentObject(pTemplate, pParent);
        // Chooses the size so that the span of the anchors plus the size makes up the parent's
        // whole. In a parent 1000 wide, anchors from 0 to 1 give 0, anchors at one point give
        // 1000, and a span of 0.25 gives 750.
        if (copy.Node.Rect is { } rect && pParent.Rect is { } room) rect.Size = room.Whole - (rect.AnchorMax - rect.AnchorMin) * room.Whole;
        return copy;
    }

    /// <summary>
    /// An object already at the path wins over the template. If it lacks the component, that is
    /// logged and no copy is made, so the result can be null.
    /// </summary>
    public static T? FindOrInstantiateComponentObject<T>(string pObjectPath, T pTemplate) where T : Component
    {
        if (Node.Find(pObjectPath) is not { } found) return EngineObject.Clone(pTemplate);
        var component = found.Get<T>();
        if (!component) Logger.LogErrorFormat("can't find component {0} in the scene object \"{1}\"", typeof(T).Name, pObjectPath);
        return component;
    }

    /// <summary>The first child with such a component; recursive: each child's tree before the next child.</summary>
    public static T? FindChild<T>(Node pParent, bool pIsRecursive = false) where T : Component
    {
        foreach (var child in pParent.Children)
        {
            // The child itself is tested before its tree, and pParent is not tested at this level.
            if (child.Get<T>() is { } own) return own;
            if (pIsRecursive && FindChild<T>(child, true) is { } below) return below;
        }
        return null;
    }

    public static T? CreateSingletonComponentObject<T>(string pPath, bool pIsChildOfSingletonRoot) where T : Component
    {
        Node? root = null;
        // Only with this flag is an existing component looked for; without it every successful
        // call makes another one.
        if (pIsChildOfSingletonRoot)
        {
            root = Node.Find(cSingletonRootObjectName);
            if (!root)
            {
                root = new(cSingletonRootObjectName);
                // The root is made by the first caller that needs it and found by name from then
                // on.
                Node.Keep(root);
            }
            if (FindChild<T>(root) is { } known) return known;
        }
        if (ResourceUtil.InstantiateComponentObject<T>(pPath) is not { } made) return null;
        if (root) made.Node.SetParent(root, false);
        // The full type name, as GetSingletonName gives it, lets the object be found by name
        // later.
        made.Node.Name = GetSingletonName<T>();
        return made;
    }

    public static string GetSingletonName<T>() => typeof(T).FullName!;
    public static void ChangeLayersRecursively(Node pNode, int pLayer) => pNode.SetLayerOfTree(pLayer);

    public static Vector3 GetGlobalScale(Node pNode)
    {
        var scale = pNode.LocalScale;
        for (var up = pNode.Parent; up is not null; up = up.Parent) scale /= up.LocalScale;
        return scale;
    }

    /// <summary>Names from the object up to its root, as in Button@Panel@Canvas.</summary>
    public static string GetObjectPathName(Node pNode) => pNode.Parent is { } parent ? $"{pNode.Name}@{GetObjectPathName(parent)}" : pNode.Name;

    /// <summary>Moves an object below a canvas; into the part of it that follows the screen's shape, if it has one.</summary>
    public static void SetParentCanvasRoot(Node pNode, string pCanvasName)
    {
        // If there is no such canvas, the object stays where it is and nothing is logged.
        if (Node.Find(pCanvasName) is not { } canvas) return;
        pNode.SetParent(canvas.GetBelow<ScaleMatchRoot>(true) is { } root ? root.Node : canvas, false);
    }

    public static bool GetActive(this Node pNode) => pNode.ActiveInTree;

    /// <summary>
    /// Sets position, rotation and scale relative to the parent, so the copy sits exactly at the
    /// parent's origin whatever pose the template had.
    /// </summary>
    static void ResetPose(Node pNode)
    {
        pNode.LocalPosition = default;
        pNode.LocalRotation = Quaternion.Identity;
        pNode.LocalScale = Vector3.One;
    }
}
