using System.Reflection;
using System.Runtime.CompilerServices;
using Valtena.Engine;

namespace RoREZ;

/// <summary>
/// The first opening of a screen would stop the picture while its code is compiled. A thread does that ahead, once, while the
/// player is on the title. It runs none of the code.
/// </summary>
static class ScreenCode
{
    const BindingFlags Own = BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    static readonly Thread worker = new(Compile) { IsBackground = true, Priority = ThreadPriority.BelowNormal, Name = "screen code" };

    public static void CompileAhead()
    {
        if ((worker.ThreadState & ThreadState.Unstarted) != 0)
            worker.Start();
    }

    static void Compile()
    {
        foreach (var assembly in (Assembly[])[typeof(ScreenCode).Assembly, typeof(Runtime).Assembly])
            foreach (var type in assembly.GetTypes())
                if (!type.ContainsGenericParameters && type.Namespace is { } name && (name.StartsWith("RoREZ") || name.StartsWith("Valtena.Engine")))
                    foreach (var member in type.GetMembers(Own))
                        if (member is MethodBase { IsAbstract: false, ContainsGenericParameters: false } method
                            && (method.MethodImplementationFlags & MethodImplAttributes.CodeTypeMask) == MethodImplAttributes.IL
                            && (method.Attributes & MethodAttributes.PinvokeImpl) == 0)
                            RuntimeHelpers.PrepareMethod(method.MethodHandle);
    }
}
