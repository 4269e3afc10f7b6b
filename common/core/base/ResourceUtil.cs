/*
 * Fetches assets and layout templates by path and makes scene copies of them. The path overloads
 * all go through Load, which logs a missing resource and returns null, so callers must be ready
 * for null. The component overloads then look up the wanted component on the fresh copy, and log
 * if it has none.
 */
namespace TeeSurge;

/// <summary>Resources by path, with one error line for each that is missing.</summary>
public static class ResourceUtil
{
    public static T? Load<T>(string pPath) where T : class
    {
        // Only T being exactly Node takes the layout route; other types are asked of Assets. The
        // cast is needed because the compiler can't tell that T is Node here.
        var found = typeof(T) == typeof(Node) ? Layouts.Template(pPath) as T : Assets.Load<T>(pPath);
        if (found == null) Logger.LogError($"can't load resource \"{pPath}\"");
        return found;
    }

    /// <summary>
    /// A missing file gives an empty text, so only the log tells it from an empty file.
    /// </summary>
    public static string LoadString(string pPath) => Load<TextAsset>(pPath) is { } text ? text.Value : "";

    public static Node? InstantiateObject(string pPath) => Load<Node>(pPath) is { } template ? EngineObject.Clone(template) : null;

    public static Node? InstantiateObject(string pPath, Vector3 pPosition, Quaternion pRotation)
    {
        var copy = InstantiateObject(pPath);
        if (copy) (copy.Position, copy.Rotation) = (pPosition, pRotation);
        return copy;
    }

    public static T? InstantiateComponentObject<T>(string pPath) where T : Component =>
        InstantiateObject(pPath) is { } copy ? Component<T>(copy, pPath) : null;

    public static T? InstantiateComponentObject<T>(string pPath, Vector3 pPosition, Quaternion pRotation) where T : Component =>
        InstantiateObject(pPath, pPosition, pRotation) is { } copy ? Component<T>(copy, pPath) : null;

    public static T InstantiateComponentObject<T>(T pTemplate) where T : Component => EngineObject.Clone(pTemplate);

    public static T InstantiateComponentObject<T>(T pTemplate, Vector3 pPosition, Quaternion pRotation) where T : Component
    {
        var copy = EngineObject.Clone(pTemplate);
        (copy.Node.Position, copy.Node.Rotation) = (pPosition, pRotation);
        return copy;
    }

    public static T? InstantiateComponentObject<T>(string pPath, Node? pParent) where T : Component
    {
        if (InstantiateObject(pPath) is not { } copy) return null;
        if (!pParent)
        {
            Logger.LogError("InstantiateComponentObject parent is null!");
            return null;
        }
        // The local values are set after the parent since they are relative to it; the copy ends
        // at the parent's origin with scale one, whatever the template held.
        copy.SetParent(pParent, false);
        (copy.LocalPosition, copy.LocalRotation, copy.LocalScale) = (default, Quaternion.Identity, Vector3.One);
        return Component<T>(copy, pPath);
    }

    static T? Component<T>(Node pCopy, string pPath) where T : Component
    {
        var component = pCopy.Get<T>();
        if (!component) Logger.LogErrorFormat("can't find component {0} in resource object \"{1}\"", typeof(T).Name, pPath);
        return component;
    }
}
