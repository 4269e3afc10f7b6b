using System.Reflection;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>The runtime compiles a method at its first call. Where a new part of the game begins, hundreds come at once, and a frame takes long.</summary>
public static class Ahead
{
    const BindingFlags cOwn = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>Compiles all methods of an assembly on a thread of its own, as far as that is possible before they are called.</summary>
    public static void Compile(params Assembly[] assemblies)
    {
        new Thread(() =>
        {
            foreach (var type in assemblies.SelectMany(a => a.GetTypes()))
                if (!type.ContainsGenericParameters) Compile(type);
        }) { IsBackground = true, Priority = ThreadPriority.BelowNormal, Name = "Compiling ahead" }.Start();
    }

    static void Compile(Type type)
    {
        foreach (var method in type.GetMembers(cOwn).OfType<MethodBase>())
        {
            if (method.IsAbstract || method.ContainsGenericParameters || method is ConstructorInfo { IsStatic: true }) continue;
            try
            {
                RuntimeHelpers.PrepareMethod(method.MethodHandle);
            }
            catch (Exception e) when (e is not OutOfMemoryException)
            {
                // It is compiled when it is called, or tells then what is wrong.
            }
        }
    }
}
