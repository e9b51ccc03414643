using Valtena.Engine.Ui;

namespace RoREZ.Parts;

/// <summary>Premium stones and two kinds of tickets, in digits of the core.</summary>
public sealed class UiKakinTicket
{
    const string PATH_KAKIN = "kakin/kakin_number/number", PATH_TICKET_FREE = "ticket_free/ticket_number/number",
        PATH_TICKET_SPECIAL = "ticket_special/ticket_number/number";

    const int KAKIN_NUMBER_MAX = 8, TICKET_NUMBER_MAX = 2;

    readonly UiNumber m_NumKakin, m_NumTicketFree, m_NumTicketSpecial;

    /// <param name="dateilPath">Where in the template the three numbers are; it ends with "/".</param>
    public UiKakinTicket(UiMapper Mapper, string dateilPath = "")
    {
        m_NumKakin = Make(PATH_KAKIN, KAKIN_NUMBER_MAX);
        m_NumTicketFree = Make(PATH_TICKET_FREE, TICKET_NUMBER_MAX);
        m_NumTicketSpecial = Make(PATH_TICKET_SPECIAL, TICKET_NUMBER_MAX);

        UiNumber Make(string path, int digits) => UiNumberUtility.Make(Mapper, dateilPath + path, digits, UiNumberResource.GetSprite(), 0);
    }

    public void SetKakin(int point) => m_NumKakin.SetNumber(point);

    public void SetTicketFree(int ticket) => m_NumTicketFree.SetNumber(ticket);

    public void SetTicketSpecial(int ticket) => m_NumTicketSpecial.SetNumber(ticket);
}
