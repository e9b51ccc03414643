using System.Collections.Concurrent;
using System.Reflection;
using System.Reflection.Emit;
using System.Text.RegularExpressions;

namespace Valtena.Workshop;

/// <summary>
/// A number for the code of a maker: its own and whatever that calls or makes in the workshop and in the game. So nobody has to say
/// that resources are to be made anew, and what another maker does leaves them alone. How files are read, written and remembered
/// (this folder, without those below) does not count.
/// </summary>
public static partial class MakerCode
{
    const BindingFlags Declared = BindingFlags.DeclaredOnly | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Static | BindingFlags.Instance;

    sealed record Body(int Print, MemberInfo[] Uses);

    static readonly OpCode[] codes = [.. typeof(OpCodes).GetFields().Select(static field => (OpCode)field.GetValue(null)!)];
    static readonly OpCode[] shortCodes = Table(1), longCodes = Table(2);
    static readonly ConcurrentDictionary<MethodBase, Body> bodies = new();
    static readonly ConcurrentDictionary<MemberInfo, int> prints = new();

    public static int Print(MemberInfo maker) => prints.GetOrAdd(maker, static maker =>
    {
        var seen = new HashSet<MemberInfo>();
        var open = new Stack<MemberInfo>([maker]);
        var print = 0;
        while (open.TryPop(out var member))
        {
            if (!seen.Add(member))
                continue;
            if (member is MethodBase method)
            {
                var body = bodies.GetOrAdd(method, Read);
                print += body.Print;
                foreach (var use in body.Uses)
                    open.Push(use);
            }
            else if (member is Type type)
                foreach (var one in type.GetMethods(Declared))
                    if (one.IsVirtual)
                        open.Push(one);
        }
        return print;
    });

    static OpCode[] Table(int size)
    {
        var table = new OpCode[256];
        foreach (var code in codes)
            if (code.Size == size)
                table[code.Value & 0xFF] = code;
        return table;
    }

    static Body Read(MethodBase method)
    {
        if (method.GetMethodBody()?.GetILAsByteArray() is not { } code)
            return new(0, []);
        var uses = new List<MemberInfo>();
        var print = NameOf(17, method);
        for (var at = 0; at < code.Length;)
        {
            var one = code[at] == 0xFE ? longCodes[code[++at]] : shortCodes[code[at]];
            at++;
            print = print * 31 + one.Value;
            var size = one.OperandType switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                OperandType.InlineVar => 2,
                OperandType.InlineI8 or OperandType.InlineR => 8,
                OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(code, at),
                _ => 4,
            };
            if (one.OperandType == OperandType.InlineString)
                print = Hash(print, method.Module.ResolveString(BitConverter.ToInt32(code, at)));
            else if (one.OperandType is OperandType.InlineMethod or OperandType.InlineField or OperandType.InlineType or OperandType.InlineTok)
            {
                // its name, for its number changes with every build
                var member = Resolve(method, BitConverter.ToInt32(code, at));
                print = NameOf(member.DeclaringType == null ? print : NameOf(print, member.DeclaringType), member);
                Use(member);
            }
            else if (one.OperandType != OperandType.InlineSig)
                for (var i = at; i < at + size; i++)
                    print = print * 31 + code[i];
            at += size;
        }
        return new(print, [.. uses]);

        // (Utilities set up what the patterns of all makers share.) What is made may be called by way of an interface or a base: then all that can be called so counts. What the game sets up
        // at its start does not: one class has most of it.
        void Use(MemberInfo member)
        {
            var type = member as Type ?? member.DeclaringType;
            if (type is { IsConstructedGenericType: true })
                type = type.GetGenericTypeDefinition();
            var isOurs = type?.Assembly == typeof(MakerCode).Assembly && type.Namespace != typeof(MakerCode).Namespace;
            if (!isOurs && (type?.Assembly != typeof(gameSystem).Assembly || member is not MethodInfo))
                return;
            if (member is MethodBase called)
                uses.Add(called);
            if (isOurs && type!.TypeInitializer is { } start && !(IsOfPatterns(type) && type.Name.EndsWith("Utilities", StringComparison.Ordinal)))
                uses.Add(start);
            if (isOurs && member is Type or ConstructorInfo)
                uses.Add(type!);
        }
    }

    static MemberInfo Resolve(MethodBase method, int token) => method.Module.ResolveMember(token,
        method.DeclaringType is { IsGenericType: true } type ? type.GetGenericArguments() : null, method.IsGenericMethod ? method.GetGenericArguments() : null)!;

    /// <summary>
    /// The compiler numbers what it makes itself (closures, patterns of texts) over the whole workshop, and types of a single file have the
    /// folder of the project in their names: neither tells anything.
    /// </summary>
    static int NameOf(int print, MemberInfo member)
    {
        var isMade = member.Name.Contains('<') || IsOfPatterns(member as Type ?? member.DeclaringType);
        return Hash(print, isMade ? NumberOrFolder().Replace(member.Name, "") : member.Name);
    }

    [GeneratedRegex("(?<=>)F[0-9A-F]{64}(?=__)|[0-9]")]
    private static partial Regex NumberOrFolder();

    /// <summary>Whether the compiler has made it from a pattern of texts (GeneratedRegex).</summary>
    static bool IsOfPatterns(Type? type) => type?.Namespace == "System.Text.RegularExpressions.Generated";

    static int Hash(int print, string text)
    {
        foreach (var letter in text)
            print = print * 31 + letter;
        return print;
    }
}
