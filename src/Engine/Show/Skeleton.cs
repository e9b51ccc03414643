using System.Numerics;

namespace Valtena.Engine;

/// <summary>How a joint sits on the one before: in units of the drawing, y down, turned in radians with the clock.</summary>
/// <param name="Wide">Its width by its height; below 0 it is mirrored.</param>
/// <param name="Lean">How far its top leans to the left, by its height.</param>
public readonly record struct JointPlace(float X, float Y, float Turn, float Size, float Wide = 1, float Lean = 0)
{
    public static readonly JointPlace None = new(0, 0, 0, 1);

    /// <summary>On the way to another place; turns the shorter way.</summary>
    public JointPlace Toward(in JointPlace other, float share) => new(
        X + (other.X - X) * share,
        Y + (other.Y - Y) * share,
        Turn + MathF.IEEERemainder(other.Turn - Turn, MathF.Tau) * share,
        Size + (other.Size - Size) * share,
        Wide + (other.Wide - Wide) * share,
        Lean + (other.Lean - Lean) * share);

    public Matrix3x2 Matrix
    {
        get
        {
            var (sin, cos) = MathF.SinCos(Turn);
            float wide = Size * Wide, lean = Size * Lean;
            return new(cos * wide, sin * wide, cos * lean - sin * Size, sin * lean + cos * Size, X, Y);
        }
    }
}

/// <summary>A pose: the place of each joint, and the part of <see cref="Skeleton.Parts"/> that each slot shows.</summary>
public sealed record Pose(string Name, JointPlace[] Joints, byte[] Shown);

public enum StepEnd
{
    /// <summary>The next step follows; after the last one the motion is over.</summary>
    GoesOn,

    /// <summary>The motion begins anew.</summary>
    Again,

    /// <summary>The pose is held.</summary>
    Stays,
}

/// <summary>A way into a pose within some frames.</summary>
/// <param name="Forward">How far the figure then is from its place, towards its enemies, in units of the drawing.</param>
/// <param name="Up">How high above the ground.</param>
/// <param name="Hits">The blow lands at its end.</param>
public sealed record MotionStep(int Pose, int Frames, string Curve, float Forward, float Up, StepEnd End, bool Hits)
{
    public Func<float, float> Ease { get; } = Easing.ByName(Curve);
}

/// <summary>The joints that many figures share, with their poses and motions. The workshop makes it from drawings.</summary>
public sealed class Skeleton
{
    /// <summary>[joint]: the one it hangs on, which stands before it; -1 for the first.</summary>
    public required int[] Above { get; init; }

    /// <summary>Names of everything that a figure can have.</summary>
    public required string[] Parts { get; init; }

    /// <summary>[slot]: the joint on which a part lies. The first slot is painted first.</summary>
    public required int[] Slots { get; init; }

    public required Pose[] Poses { get; init; }

    public required Dictionary<string, MotionStep[]> Motions { get; init; }

    /// <summary>The joint of a part in the first pose; 0 when nobody has it.</summary>
    public int JointOf(string part)
    {
        for (var slot = 0; slot < Slots.Length; slot++)
            if (Parts[Poses[0].Shown[slot]] == part)
                return Slots[slot];
        return 0;
    }

    public byte[] ToBytes()
    {
        var bytes = new MemoryStream();
        using var writer = new BinaryWriter(bytes);
        WriteAll(Above, joint => writer.Write((sbyte)joint));
        WriteAll(Parts, writer.Write);
        WriteAll(Slots, slot => writer.Write((byte)slot));
        WriteAll(Poses, pose =>
        {
            writer.Write(pose.Name);
            foreach (var joint in pose.Joints)
            {
                writer.Write(joint.X);
                writer.Write(joint.Y);
                writer.Write(joint.Turn);
                writer.Write(joint.Size);
                writer.Write(joint.Wide);
                writer.Write(joint.Lean);
            }
            writer.Write(pose.Shown);
        });
        WriteAll([.. Motions], motion =>
        {
            writer.Write(motion.Key);
            WriteAll(motion.Value, step =>
            {
                writer.Write((byte)step.Pose);
                writer.Write((short)step.Frames);
                writer.Write(step.Curve);
                writer.Write(step.Forward);
                writer.Write(step.Up);
                writer.Write((byte)step.End);
                writer.Write(step.Hits);
            });
        });
        return bytes.ToArray();

        void WriteAll<T>(T[] list, Action<T> write)
        {
            writer.Write7BitEncodedInt(list.Length);
            foreach (var item in list)
                write(item);
        }
    }

    public static Skeleton FromBytes(byte[] bytes)
    {
        using var reader = new BinaryReader(new MemoryStream(bytes));
        var above = ReadAll(() => (int)reader.ReadSByte());
        var parts = ReadAll(reader.ReadString);
        var slots = ReadAll(() => (int)reader.ReadByte());
        return new Skeleton
        {
            Above = above,
            Parts = parts,
            Slots = slots,
            Poses = ReadAll(() =>
            {
                var name = reader.ReadString();
                var joints = new JointPlace[above.Length];
                for (var i = 0; i < joints.Length; i++)
                    joints[i] = new JointPlace(reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle());
                return new Pose(name, joints, reader.ReadBytes(slots.Length));
            }),
            Motions = ReadAll(() => (Name: reader.ReadString(), Steps: ReadAll(() => new MotionStep(
                reader.ReadByte(), reader.ReadInt16(), reader.ReadString(), reader.ReadSingle(), reader.ReadSingle(), (StepEnd)reader.ReadByte(),
                reader.ReadBoolean())))).ToDictionary(static motion => motion.Name, static motion => motion.Steps),
        };

        T[] ReadAll<T>(Func<T> read)
        {
            var list = new T[reader.Read7BitEncodedInt()];
            for (var i = 0; i < list.Length; i++)
                list[i] = read();
            return list;
        }
    }
}
