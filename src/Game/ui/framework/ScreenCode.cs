using System.Reflection;
using System.Runtime.CompilerServices;
using Valtena.Engine;

namespace RoREZ;

/// <summary>
/// The first opening of a screen would stop the picture while its code is compiled: the screen's own, and what it asks the core and
/// the engine. A thread does that ahead, once, while the player is on the title. It runs none of the code.
/// </summary>
static class ScreenCode
{
    /// <summary>The tables of an assembly that name methods: its own, generic ones with the types they are called for, and those of other types.</summary>
    const int Own = 0x06 << 24, CalledFor = 0x2B << 24, Called = 0x0A << 24;

    const BindingFlags Inner = BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Static | BindingFlags.NonPublic;

    static readonly Thread worker = new(CompileAll) { IsBackground = true, Priority = ThreadPriority.BelowNormal, Name = "screen code" };

    public static bool IsCompiling => worker.IsAlive;

    public static void CompileAhead()
    {
        if ((worker.ThreadState & ThreadState.Unstarted) != 0)
            worker.Start();
    }

    static void CompileAll()
    {
        var types = new HashSet<Type>();
        foreach (var isFirst in (bool[])[true, false]) // the menu may be opened before all is done
            foreach (var assembly in (Assembly[])[typeof(Runtime).Assembly, typeof(ScreenCode).Assembly])
                foreach (var table in (int[])[Own, CalledFor, Called])
                    foreach (var method in Named(assembly.ManifestModule, table))
                    {
                        if (IsOfScreens(method) != isFirst)
                            continue;
                        Compile(method);
                        // A list of a type of its own has code of its own, more of it than others call.
                        if (table != Own && method.DeclaringType is { IsGenericType: true } type && types.Add(type))
                            foreach (var member in type.GetMembers(Inner))
                                if (member is MethodBase inner)
                                    Compile(inner);
                    }
    }

    static bool IsOfScreens(MethodBase method) => method.DeclaringType?.Namespace is { } name && (name.StartsWith(nameof(RoREZ), StringComparison.Ordinal) || name.StartsWith("Valtena.Engine", StringComparison.Ordinal));

    static IEnumerable<MethodBase> Named(Module module, int table)
    {
        for (var row = table + 1; ; row++)
        {
            MethodBase? method = null;
            try
            {
                method = module.ResolveMember(row) as MethodBase;
            }
            catch (ArgumentOutOfRangeException)
            {
                yield break; // behind the last row
            }
            catch (Exception problem) when (problem is BadImageFormatException or ArgumentException)
            {
                // Called for types that only the caller's own caller knows.
            }
            if (method is { DeclaringType.IsArray: false, IsAbstract: false, ContainsGenericParameters: false })
                yield return method;
        }
    }

    static void Compile(MethodBase method)
    {
        if ((method.MethodImplementationFlags & MethodImplAttributes.CodeTypeMask) != MethodImplAttributes.IL || (method.Attributes & MethodAttributes.PinvokeImpl) != 0)
            return;
        try
        {
            if (method.IsVirtual)
                method.MethodHandle.GetFunctionPointer(); // else .NET passes over those that nothing has called yet
            var arguments = method.DeclaringType!.GetGenericArguments().Concat(method.IsGenericMethod ? method.GetGenericArguments() : []);
            RuntimeHelpers.PrepareMethod(method.MethodHandle, [.. arguments.Select(static type => type.TypeHandle)]);
        }
        catch (Exception problem) when (problem is not OutOfMemoryException)
        {
            // It is not for this system, or will be compiled when it is called.
        }
    }
}
